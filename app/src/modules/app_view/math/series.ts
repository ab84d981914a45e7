import { dusted, round } from "@/utils/round";
import { clockAt, momentAt } from "@/utils/zones";
import { numberOrNull } from "../values/numbers";

/** A reading of the past: milliseconds since the epoch, and its value. */
export type AppPoint<Value = number> = readonly [ts: number, value: Value];

export const mean = (values: readonly number[]): number =>
  dusted(values.reduce((sum, value) => sum + value, 0) / values.length);

// Spread into `Math.min`, a month of readings would overflow the stack.
export const lowest = (values: readonly number[]): number =>
  values.reduce((a, b) => Math.min(a, b), Infinity);
export const highest = (values: readonly number[]): number =>
  values.reduce((a, b) => Math.max(a, b), -Infinity);

/** The finite values, grouped by what `placeOf` returns for their time; undefined leaves a value out. */
export const gather = (
  points: readonly AppPoint[],
  placeOf: (ts: number) => number | undefined,
): Map<number, number[]> => {
  const groups = new Map<number, number[]>();
  for (const [ts, value] of points) {
    const place = Number.isFinite(value) ? placeOf(ts) : undefined;
    if (place === undefined) continue;
    const group = groups.get(place);
    if (group) group.push(value);
    else groups.set(place, [value]);
  }
  return groups;
};

const slots = 120;

/** The means of 120 equal spans from `from` up to `to`; a span without readings has none. */
export const bucketize = (points: readonly AppPoint[], from: number, to: number): (number | undefined)[] => {
  const groups = gather(points, (ts) =>
    ts >= from && ts < to ? Math.min(slots - 1, Math.floor((ts - from) / ((to - from) / slots))) : undefined,
  );
  return Array.from({ length: slots }, (_, slot) => {
    const values = groups.get(slot);
    return values && round(mean(values), 3);
  });
};

/** One point for every `bucket` minutes: the lowest ("min"), the highest ("max") or else the mean. */
export const aggregate = (
  points: readonly AppPoint[],
  bucket: unknown,
  agg: unknown,
): readonly AppPoint[] => {
  const span = round((numberOrNull(bucket) ?? 0) * 60_000);
  if (span <= 0 || agg == null || agg === "" || agg === "raw" || points.length < 2) return points;
  const combine = agg === "min" ? lowest : agg === "max" ? highest : mean;
  // Days are those of the phone's calendar, which has 24 hours for each.
  const isDaily = span % 86_400_000 === 0;
  return [...gather(points, (ts) => Math.floor((isDaily ? clockAt(ts) : ts) / span) * span)]
    .map(([start, values]): AppPoint => [isDaily ? momentAt(start) : start, round(combine(values), 2)])
    .toSorted(([a], [b]) => a - b);
};
