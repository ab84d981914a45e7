import { useSyncExternalStore } from "react";
import { onEvery } from "@/utils/useNow";

const minute = 60_000;

/** For a clock: renders only when the minute changes. */
export const useMinute = () =>
  new Date(useSyncExternalStore(onEvery.second, () => Math.floor(Date.now() / minute) * minute));
