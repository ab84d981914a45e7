import { dateText, numberText } from "@/utils/format";

const hour = 3_600_000;
const day = 24 * hour;

/** The round step that cuts `span` into at most `parts`. */
export function niceStep(span: number, parts = 4): number {
  const raw = span / parts > 0 ? span / parts : 1;
  const magnitude = 10 ** Math.floor(Math.log10(raw));
  return ([1, 2, 2.5, 5].find((factor) => raw <= factor * magnitude) ?? 10) * magnitude;
}

/** From the lowest to the highest of `values`, with some margin. Bars start at zero; a given limit is used as it is. */
export function valueRange(
  values: readonly number[],
  { min, max, fromZero }: { min?: number | undefined; max?: number | undefined; fromZero?: boolean },
): [low: number, high: number] {
  const all = [...values, min, max, fromZero ? 0 : undefined].filter((value) => value !== undefined);
  let [low, high] = all.length > 0 ? [Math.min(...all), Math.max(...all)] : [0, 1];
  const floor = min ?? (fromZero && low === 0 ? 0 : undefined);
  if (low === high) [low, high] = [floor ?? low - 1, high + 1];
  const air = (high - low) * 0.08;
  const bottom = floor ?? low - air;
  return [bottom, max !== undefined && max > bottom ? max : high + air];
}

export function multiplesWithin(low: number, high: number, step: number): number[] {
  const first = Math.ceil(low / step);
  return Array.from({ length: Math.floor(high / step) - first + 1 }, (_, index) => (first + index) * step);
}

/** A value on the axis, as short as still tells it from its neighbours, which are `step` away: 2.5k. */
export function tickText(value: number, step: number): string {
  const [size, suffix] =
    Math.abs(value) >= 1e6 && step >= 1e5
      ? [1e6, "M"]
      : Math.abs(value) >= 1e3 && step >= 100
        ? [1e3, "k"]
        : [1, ""];
  const short = Number((value / size).toFixed(10));
  const decimals = short.toFixed(10).replace(/0+$/, "").split(".")[1]?.length ?? 0;
  return numberText(short, decimals) + suffix;
}

/** A time on the axis, whose neighbours are `step` away. At midnight it is the date. */
export function timeTickText(time: number, step: number): string {
  if (step < 60_000) return dateText(time, "seconds24");
  const midnight = new Date(time).setHours(0, 0, 0, 0) === time;
  return dateText(time, step >= 90 * day ? "date" : step >= day || midnight ? "day" : "time");
}

/** The time of a point, in a chart that covers `span`. */
export function momentText(time: number, span: number): string {
  if (span <= hour / 4) return dateText(time, "seconds24");
  if (span <= day) return dateText(time, "time");
  return dateText(time, span < 6 * day ? "weekday" : "day", "time");
}
