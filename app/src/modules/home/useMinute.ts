import { useSyncExternalStore } from "react";
import { onEvery } from "@/utils/useNow";

const minute = 60_000;

/** For a clock: the view is drawn again in the second in which the minute changes, and only then. */
export const useMinute = () =>
  new Date(useSyncExternalStore(onEvery.second, () => Math.floor(Date.now() / minute) * minute));
