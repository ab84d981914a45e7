export const timeout = () => new DOMException("The server did not answer in time", "TimeoutError");

export const isTimeout = (error: unknown) => error instanceof DOMException && error.name === "TimeoutError";

export const pause = (milliseconds: number) => new Promise<void>((over) => setTimeout(over, milliseconds));

/** Retries once after a timeout: a connection that died while the phone slept swallows the first call on it. */
export const orAgain = <T>(ask: () => Promise<T>): Promise<T> =>
  ask().catch((failure: unknown) => {
    if (isTimeout(failure)) return ask();
    throw failure;
  });

/** The milliseconds that it takes to send so many bytes over a weak mobile network. */
export const sendingTime = (bytes: number) => Math.ceil(bytes / 10);

/** The task's result, or a timeout error after so many milliseconds. */
export const inTime = <T>(task: Promise<T>, limit: number): Promise<T> => {
  let clock: ReturnType<typeof setTimeout> | undefined;
  const tooLate = new Promise<never>((_, reject) => {
    clock = setTimeout(() => reject(timeout()), limit);
  });
  return Promise.race([task, tooLate]).finally(() => clearTimeout(clock));
};

/** The same for a task that can be aborted, by the timeout or by the caller's own signal. */
export const orCallOff = <T>(
  limit: number,
  task: (signal: AbortSignal) => Promise<T>,
  wish?: AbortSignal,
): Promise<T> => {
  const isOver = new AbortController();
  const signal = wish ? AbortSignal.any([wish, isOver.signal]) : isOver.signal;
  return inTime(task(signal), limit).finally(() => isOver.abort());
};
