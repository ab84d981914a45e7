export const timeout = () => new DOMException("The server did not answer in time", "TimeoutError");

export const isTimeout = (error: unknown) => error instanceof DOMException && error.name === "TimeoutError";

export const pause = (milliseconds: number) => new Promise<void>((over) => setTimeout(over, milliseconds));

/** Asks once more where nobody answers: a line that died while the phone slept swallows the first call on it. */
export const orAgain = <T>(ask: () => Promise<T>): Promise<T> =>
  ask().catch((failure: unknown) => {
    if (isTimeout(failure)) return ask();
    throw failure;
  });

/** The milliseconds that so many bytes take from the edge of a network. */
export const sendingTime = (bytes: number) => Math.ceil(bytes / 10);

/** The task's outcome, or a time-out when it has none after so many milliseconds. */
export const inTime = <T>(task: Promise<T>, limit: number): Promise<T> => {
  let clock: ReturnType<typeof setTimeout> | undefined;
  const tooLate = new Promise<never>((_, reject) => {
    clock = setTimeout(() => reject(timeout()), limit);
  });
  return Promise.race([task, tooLate]).finally(() => clearTimeout(clock));
};

/** The same for something that is called off by then, or as soon as nobody wants it any more. */
export const orCallOff = <T>(
  limit: number,
  task: (signal: AbortSignal) => Promise<T>,
  wish?: AbortSignal,
): Promise<T> => {
  const isOver = new AbortController();
  const signal = wish ? AbortSignal.any([wish, isOver.signal]) : isOver.signal;
  return inTime(task(signal), limit).finally(() => isOver.abort());
};
