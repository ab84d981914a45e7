import type { CSSProperties } from "react";

export const cycle = 26_000;

/**
 * A position that swings about `middle` like `reach · sin(pace · angle + phase)`, with one turn of the angle per cycle.
 */
interface Wave {
  readonly reach: string;
  readonly middle?: string;
  readonly pace?: number;
  readonly phase?: number;
}

/** The phase that makes a wave a cosine. */
export const cosine = Math.PI / 2;

const swing = (axis: "x" | "y", { reach, middle = "0px", pace = 1, phase = 0 }: Wave) => {
  const oneWay = cycle / 2 / pace;
  return {
    [`--${axis}-from`]: `calc(${middle} - ${reach})`,
    [`--${axis}-to`]: `calc(${middle} + ${reach})`,
    [`--${axis}-time`]: `${oneWay}ms`,
    [`--${axis}-delay`]: `${-oneWay * (0.5 + phase / Math.PI)}ms`,
  };
};

/** The style for an element of the class `drifts`. It is a CSS animation, which needs no script, and never jumps. */
export const drifting = (x: Wave, y: Wave): CSSProperties => ({ ...swing("x", x), ...swing("y", y) });
