/** Splits long work, with time for a frame or a tap in between. */
export const nextTask = () => new Promise<void>((resolve) => setTimeout(resolve));
