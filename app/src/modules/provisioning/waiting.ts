import { timeout } from "@/utils/inTime";

/** Gives up on a task as soon as `signal` says so, or when its time in milliseconds is up. */
export const within = <T>(limit: number, signal: AbortSignal, task: Promise<T>): Promise<T> => {
  const { promise, resolve, reject } = Promise.withResolvers<T>();
  const stop = () => reject(signal.reason);
  const clock = setTimeout(() => reject(timeout()), limit);
  if (signal.aborted) stop();
  signal.addEventListener("abort", stop);
  task.then(resolve, reject);
  return promise.finally(() => {
    clearTimeout(clock);
    signal.removeEventListener("abort", stop);
  });
};

/** Fails when `signal` ends the wait. */
export const pause = async (time: number, signal: AbortSignal): Promise<void> => {
  await within(time, signal, new Promise(() => undefined)).catch(() => undefined);
  signal.throwIfAborted();
};
