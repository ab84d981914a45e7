export const SECOND = 1000;
export const MINUTE = 60 * SECOND;
export const HOUR = 60 * MINUTE;
export const DAY = 24 * HOUR;

export type Value = number | boolean | string;

/**
 * What a device measures, as a function of time. It works for any moment of the past, so a month of history needs no
 * memory.
 */
export interface Signal {
  at(time: number): Value;
  /** Moments at which it was changed, which a device reports at once. In order. */
  readonly changes?: readonly number[];
  /** For values that aren't in all of a device's regular reports: whether the one at this time has it. */
  readonly isReportedAt?: (time: number) => boolean;
}

export const round = (value: number, decimals: number) => {
  const scale = 10 ** decimals;
  return Math.round(value * scale) / scale;
};

/** From 0 up to 1, and always the same for one seed and step. */
export const chance = (seed: number, step: number) => {
  let mixed = Math.imul(seed ^ step, 0x9e3779b1);
  mixed = Math.imul(mixed ^ (mixed >>> 15), 0x85ebca6b);
  return ((mixed ^ (mixed >>> 13)) >>> 0) / 2 ** 32;
};

/** Wanders smoothly between -1 and 1 and turns, on average, once in `span`. */
export const drift = (seed: number, span: number) => (time: number) => {
  const step = Math.floor(time / span);
  const part = time / span - step;
  const from = chance(seed, step);
  return 2 * (from + (chance(seed, step + 1) - from) * part * part * (3 - 2 * part)) - 1;
};

/** From 0 in the night to 1 at the peak hour, day after day. */
export const daily = (peakHour: number) => (time: number) =>
  (1 + Math.cos(2 * Math.PI * (time / DAY - peakHour / 24))) / 2;

interface Wave {
  low: number;
  high: number;
  /** Hour of the day (UTC) of the highest value. */
  peakHour?: number;
  /** The maximum random deviation in either direction. */
  noise?: number;
  /** Milliseconds between two random deviations. */
  span?: number;
  decimals?: number;
}

/** A reading that follows the day and drifts. */
export function wave(
  seed: number,
  { low, high, peakHour = 14, noise = 0, span = 20 * MINUTE, decimals = 1 }: Wave,
) {
  const day = daily(peakHour);
  const wander = drift(seed, span);
  return {
    at: (time: number) => round(low + (high - low) * day(time) + noise * wander(time), decimals),
  } satisfies Signal;
}

/** A signal with a known integral: `total` is in units × hours. */
export interface Course extends Signal {
  readonly at: (time: number) => number;
  readonly total: (time: number) => number;
}

export const constant = (value: number): Course => ({
  at: () => value,
  total: (time) => (value * time) / HOUR,
});

/** 1 between two hours of each day, else 0. */
export const between = (fromHour: number, toHour: number): Course => {
  const hourOf = (time: number) => (time % DAY) / HOUR;
  return {
    at: (time) => (hourOf(time) >= fromHour && hourOf(time) < toHour ? 1 : 0),
    total: (time) =>
      Math.floor(time / DAY) * (toHour - fromHour) +
      Math.min(Math.max(hourOf(time) - fromHour, 0), toHour - fromHour),
  };
};

/** 1 from one moment up to another, else 0. */
export const during = (from: number, to: number): Course => ({
  at: (time) => (time >= from && time < to ? 1 : 0),
  total: (time) => Math.min(Math.max(time - from, 0), to - from) / HOUR,
});

export const scaled = (course: Course, factor: number): Course => ({
  at: (time) => factor * course.at(time),
  total: (time) => factor * course.total(time),
  get changes() {
    return course.changes;
  },
});

export const sum = (...courses: readonly Course[]): Course => ({
  at: (time) => courses.reduce((all, course) => all + course.at(time), 0),
  total: (time) => courses.reduce((all, course) => all + course.total(time), 0),
  get changes() {
    return courses.flatMap(({ changes = [] }) => changes).toSorted((a, b) => a - b);
  },
});
