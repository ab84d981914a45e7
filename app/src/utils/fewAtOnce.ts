export type InTurn = <T>(task: () => Promise<T>) => Promise<T>;

/**
 * Lets so many tasks run at once. The others wait, and start in the order in which they came. Once nobody waits for
 * them any more, as the `signal` of a load tells, no further one starts.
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
      // The place goes straight to the next in line, so that no newcomer slips in between.
      const next = waiting.shift();
      if (next) next();
      else running--;
    }
  };
};
