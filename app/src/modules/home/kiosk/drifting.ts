import { still } from "@/config/themes/KsMotion";

export const cycle = 26_000;
/** After ten cycles every path of the saver is where it began, so nothing ever jumps. */
const cycles = 10;
const steps = 24 * cycles;

/**
 * A ref that moves its element along a path: `placeAt` gives its `translate` for an angle that goes round once in a
 * cycle. The engine plays it by itself, without a script for each frame.
 */
export const drifting = (placeAt: (angle: number) => string) => (element: HTMLElement | null) => {
  if (!element) return undefined;
  element.style.translate = placeAt(0);
  if (still()) return undefined;
  const translate = Array.from({ length: steps + 1 }, (_, step) =>
    placeAt((2 * Math.PI * cycles * step) / steps),
  );
  const motion = element.animate({ translate }, { duration: cycle * cycles, iterations: Infinity });
  return () => motion.cancel();
};
