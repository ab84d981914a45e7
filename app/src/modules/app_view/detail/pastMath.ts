import { counted } from "@/utils/counted";
import { dayOf } from "@/utils/days";
import { gather, highest, lowest, mean, type AppPoint } from "../math/series";
import { anHour, type Period } from "./span";

/** The readings of a period in some hundred steps, each at its start. */
export interface Course {
  readonly avg: readonly AppPoint[];
  readonly min: readonly AppPoint[];
  readonly max: readonly AppPoint[];
}

export type Combine = keyof Course;

const minutes = [1, 2, 5, 10, 15, 30, 60, 120, 360, 720, 1440];
/** A month by the hour. */
const mostSteps = 750;

/** Steps that divide hours and days evenly, so that they can be combined into those. */
export const stepFor = ({ from, to }: Period): number => {
  const least = (to - from) / mostSteps;
  const step = minutes.map((count) => count * 60_000).find((length) => length >= least);
  return step ?? Math.ceil(least / (24 * anHour)) * 24 * anHour;
};

/** Counted from local midnight: in India an hour begins at half past in UTC. */
export const stepStart = (ts: number, step: number): number => ts - ((ts - dayOf(ts)) % step);

const valuesOf = (points: readonly AppPoint[]) => points.map(([, value]) => value);
const combined = { avg: mean, min: lowest, max: highest };

export const regrouped = (course: Course, every: "hour" | "day", combine: Combine): AppPoint[] =>
  [...gather(course[combine], (ts) => (every === "day" ? dayOf(ts) : stepStart(ts, anHour)))].map(
    ([start, values]) => [start, combined[combine](values)],
  );

/** Undefined without readings. */
export const figuresOf = ({ avg, min, max }: Course) => {
  const [first, last, start] = [avg[0], avg.at(-1), min[0]];
  if (!first || !last || !start || max.length === 0) return undefined;
  return {
    min: lowest(valuesOf(min)),
    avg: mean(valuesOf(avg)),
    max: highest(valuesOf(max)),
    change: last[1] - first[1],
    total: counted([start[1], ...valuesOf(max)]),
  };
};

/** The first reading, and each that differs from the one before. */
export const changesOf = <Value>(points: readonly AppPoint<Value>[]): AppPoint<Value>[] =>
  points.filter(([, value], place) => place === 0 || value !== points[place - 1]?.[1]);

/** Measured from the first known state, because the time before it is unknown. */
export const timeOn = (changes: readonly AppPoint<boolean>[], until: number) => {
  const known = until - (changes[0]?.[0] ?? until);
  const onFor = changes.reduce(
    (sum, [ts, on], place) => sum + (on ? (changes[place + 1]?.[0] ?? until) - ts : 0),
    0,
  );
  return {
    onFor,
    share: known > 0 ? onFor / known : 0,
    starts: changes.slice(1).filter(([, on]) => on).length,
  };
};
