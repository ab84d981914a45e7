export type InTurn = <T>(task: () => Promise<T>) => Promise<T>;

/**
 * Runs only so many tasks at once. The others wait, and start in the order in which they came. Once the `signal` of a
 * load aborts, no further one starts.
 */
export const fewAtOnce = (most: number, signal?: AbortSignal): InTurn => {
  const waiting: (() => void)[] = [];
  let running = 0;
  return async (task) => {
    if (running < most) running++;
    else await new Promise<void>((start) => waiting.push(start));
    try {
      signal?.throwIfAborted();
      return await task();
    } finally {
      // The slot goes straight to the next waiting task, so that a new one can't take it.
      const next = waiting.shift();
      if (next) next();
      else running--;
    }
  };
};
