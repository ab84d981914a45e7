/**
 * How many milliseconds ago something was by this phone's clock. People and networks change that clock: a time in the
 * future also counts as long ago, so that nothing waits until the clock gets there again.
 */
export const passedSince = (time: number): number => Math.abs(Date.now() - time);
