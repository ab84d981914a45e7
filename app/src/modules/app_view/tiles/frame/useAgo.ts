import { useTicking } from "../../live/TileSight";
import { appAgo } from "../../values/words";

/** "5 min ago", kept up to date. The view renders again only when the words change. */
export const useAgo = (ts: number): string => useTicking("tenSeconds", () => appAgo(ts));
