import { useSyncExternalStore } from "react";
import { onEvery } from "@/utils/useNow";

/** This phone's own time, as every clock tells it. Renders only when it has moved on by `unit` milliseconds. */
const useClock = (unit: number) =>
  new Date(useSyncExternalStore(onEvery.second, () => Math.floor(Date.now() / unit) * unit));

export const useMinute = () => useClock(60_000);
export const useSecond = () => useClock(1000);
