import { useTicking } from "../../live/TileSight";
import { appAgo } from "../../values/words";

/** "5 min ago", going on by itself. The view is drawn again only when the words change. */
export const useAgo = (ts: number): string => useTicking("minute", () => appAgo(ts));
