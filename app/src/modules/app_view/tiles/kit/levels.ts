import type { JsonObject } from "@kestrin/client";
import { numberText } from "@/utils/format";
import { clamp, round } from "@/utils/round";
import { numberOrNull } from "../../values/numbers";

export interface Levels {
  readonly min: number;
  readonly max: number;
  readonly step: number;
}

/** What a control can be set to, by its options. There is always room between the ends, and a step above 0. */
export const levelsOf = (opts: JsonObject, standard: Levels): Levels => {
  const min = numberOrNull(opts["min"]) ?? standard.min;
  const max = numberOrNull(opts["max"]) ?? standard.max;
  const step = numberOrNull(opts["step"]) ?? 0;
  return { min, max: max > min ? max : min + 1, step: step > 0 ? step : standard.step };
};

/** Between the ends, and without the dust that sums of fractions leave. */
export const within = ({ min, max }: Levels, value: number): number => round(clamp(value, min, max), 3);

/** The nearest step, counted from the lower end. */
export const stepped = (levels: Levels, value: number): number =>
  within(levels, levels.min + round((value - levels.min) / levels.step) * levels.step);

export const shareOf = ({ min, max }: Levels, value: number): number =>
  clamp((value - min) / (max - min || 1), 0, 1);

export const levelText = (value: number): string => numberText(value, Number.isInteger(value) ? 0 : 1);
