import { useEffect, useState, useSyncExternalStore } from "react";
import { isOnScreen, onForeground } from "@/platform/foreground";
import { onCorrection, serverNow } from "./serverTime";

/** One timer for all listeners, so that they update in the same frame. It pauses while the app isn't visible. */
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

/**
 * Calls back until the returned function is called. Suits `useSyncExternalStore`, which renders only when the text
 * changes.
 */
export const onEvery = { second: clock(1000), tenSeconds: clock(10_000), minute: clock(60_000) };

/** A text that depends on the time, such as an age or "today": the view renders again when the text changes. */
export const useTimeText = <T extends string | undefined>(
  textAt: (now: number) => T,
  every: keyof typeof onEvery = "tenSeconds",
): T => useSyncExternalStore(onEvery[every], () => textAt(serverNow()));

/**
 * The server's time, for "5 min ago" and countdowns. The view renders again as time passes: by the minute, "just now"
 * would stand for almost two.
 */
export const useNow = (every: keyof typeof onEvery = "tenSeconds"): number => {
  const [now, setNow] = useState(serverNow);
  useEffect(() => {
    // The server's time may have been learnt since the view was rendered.
    queueMicrotask(() => setNow((drawn) => (Math.abs(serverNow() - drawn) > 1000 ? serverNow() : drawn)));
    return onEvery[every](() => setNow(serverNow()));
  }, [every]);
  return now;
};
