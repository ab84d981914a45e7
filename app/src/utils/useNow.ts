import { useEffect, useState, useSyncExternalStore } from "react";
import { isOnScreen, onForeground } from "@/platform/foreground";
import { onCorrection, serverNow } from "./serverTime";

/** One timer for all who listen, so that they change in the same frame. It rests while nobody looks. */
const clock = (period: number) => {
  const listeners = new Set<() => void>();
  const tick = () => {
    if (isOnScreen()) for (const listener of listeners) listener();
  };
  onCorrection.add(tick);
  let timer: ReturnType<typeof setInterval> | undefined;
  let stopWaking: (() => void) | undefined;

  return (listener: () => void): (() => void) => {
    if (listeners.size === 0) {
      timer = setInterval(tick, period);
      stopWaking = onForeground(tick);
    }
    listeners.add(listener);
    return () => {
      listeners.delete(listener);
      if (listeners.size > 0) return;
      clearInterval(timer);
      stopWaking?.();
    };
  };
};

/** Calls back until the result is called. Fits `useSyncExternalStore`, to draw only when the words change. */
export const onEvery = { second: clock(1000), minute: clock(60_000) };

/** What depends on the time, such as an age or "today": the view is drawn again when it reads differently. */
export const useTimeText = <T extends string | undefined>(
  textAt: (now: number) => T,
  every: keyof typeof onEvery = "minute",
): T => useSyncExternalStore(onEvery[every], () => textAt(serverNow()));

/** The server's time, for "5 min ago" and countdowns. The view is drawn again as it moves on. */
export const useNow = (every: keyof typeof onEvery = "minute"): number => {
  const [now, setNow] = useState(serverNow);
  useEffect(() => {
    // It may have been learnt since the view was drawn.
    queueMicrotask(() => setNow((drawn) => (Math.abs(serverNow() - drawn) > 1000 ? serverNow() : drawn)));
    return onEvery[every](() => setNow(serverNow()));
  }, [every]);
  return now;
};
