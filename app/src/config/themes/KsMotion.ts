/**
 * True if people want reduced motion; the phone's "remove animations" arrives the same way. Styles follow it through
 * --ks-motion in tokens.css.
 */
export const still = (): boolean => matchMedia("(prefers-reduced-motion: reduce)").matches;

/** A duration in milliseconds, or 0 with reduced motion. */
export const of = (duration: number): number => (still() ? 0 : duration);
