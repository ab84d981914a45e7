/**
 * How many milliseconds ago it was by this phone's clock. People and networks move that: what then lies ahead was long
 * ago, too, and keeps nobody waiting until the clock has come there again.
 */
export const passedSince = (time: number): number => Math.abs(Date.now() - time);
