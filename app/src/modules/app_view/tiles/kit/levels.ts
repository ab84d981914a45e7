import { numberText } from "@/utils/format";
import { clamp, dusted, round } from "@/utils/round";
import type { AppWidget } from "../../design/AppWidget";
import { numberOrNull } from "../../values/numbers";
import { scaleOf, shownLevel } from "../../values/shownLevel";

export interface Levels {
  readonly min: number;
  readonly max: number;
  readonly step: number;
}

/**
 * The range of a control, in the unit that it shows. The limits and the step of a design are in the device's own
 * numbers: a heater with the limits 50 and 350 accepts 5 to 35 °C.
 */
export const statedLevels = (widget: AppWidget, standard: Levels): Levels => {
  const { min, max, step } = widget.opts;
  const { factor } = scaleOf(widget);
  const ends = factor < 0 ? [max, min] : [min, max];
  const [least, most] = ends.map((end) => shownLevel(widget, end));
  const stride = dusted((numberOrNull(step) ?? 0) * Math.abs(factor));
  return {
    min: least ?? standard.min,
    max: most ?? standard.max,
    step: stride > 0 ? stride : standard.step,
  };
};

/** The same, but never an empty range. */
export const levelsOf = (widget: AppWidget, standard: Levels): Levels => {
  const levels = statedLevels(widget, standard);
  const { min, max } = levels;
  return max > min ? levels : { ...levels, max: dusted(min + Math.abs(scaleOf(widget).factor)) };
};

/** Limited to the range, and without the rounding errors of sums. */
export const within = ({ min, max }: Levels, value: number): number => clamp(round(value, 3), min, max);

/** The nearest step, counted from the lower end. */
export const stepped = (levels: Levels, value: number): number =>
  within(levels, levels.min + round((value - levels.min) / levels.step) * levels.step);

export const shareOf = ({ min, max }: Levels, value: number): number =>
  clamp((value - min) / (max - min || 1), 0, 1);

export const levelText = (value: number): string => numberText(value, Number.isInteger(value) ? 0 : 1);
