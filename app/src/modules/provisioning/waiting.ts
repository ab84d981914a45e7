import { inTime } from "@kestrin/client";

/** Rejects as soon as `signal` aborts, or after `limit` milliseconds. */
export const within = <T>(limit: number, signal: AbortSignal, task: Promise<T>): Promise<T> => {
  const over = new AbortController();
  const stopped = new Promise<never>((_, reject) => {
    if (signal.aborted) reject(signal.reason);
    signal.addEventListener("abort", () => reject(signal.reason), { signal: over.signal });
  });
  return inTime(Promise.race([stopped, task]), limit).finally(() => over.abort());
};

/** Rejects if `signal` aborts. */
export const pause = async (time: number, signal: AbortSignal): Promise<void> => {
  await within(time, signal, new Promise(() => undefined)).catch(() => undefined);
  signal.throwIfAborted();
};
