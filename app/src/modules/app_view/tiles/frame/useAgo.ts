import { useSyncExternalStore } from "react";
import { onEvery } from "@/utils/useNow";
import { appAgo } from "../../values/words";

/** "5 min ago", going on by itself. The view is drawn again only when the words change. */
export const useAgo = (ts: number): string => useSyncExternalStore(onEvery.minute, () => appAgo(ts));
