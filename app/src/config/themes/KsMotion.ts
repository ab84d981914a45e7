/** True when people asked for stillness. Styles follow the same rule through --ks-motion in tokens.css. */
export const still = (): boolean =>
  document.documentElement.hasAttribute("data-still") ||
  matchMedia("(prefers-reduced-motion: reduce)").matches;

/** A duration in milliseconds as it counts now. */
export const of = (duration: number): number => (still() ? 0 : duration);
