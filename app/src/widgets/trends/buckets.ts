import { dayOf } from "@/utils/days";
import { bucketLabel } from "../chart/bucketLabel";

const hour = 3_600_000;
const day = 24 * hour;

export type Range = "today" | "h24" | "d7" | "d30";

/** A range at one moment, cut into buckets of equal length. The last one may still be running. */
export interface Bounds {
  readonly start: number;
  readonly end: number;
  readonly bucketMs: number;
  /** Its labels name days, not hours. */
  readonly daily: boolean;
}

export function rangeBounds(range: Range, now: number): Bounds {
  if (range === "h24") return { start: now - day, end: now, bucketMs: hour, daily: false };
  const daysBefore = { today: 0, d7: 6, d30: 29 }[range];
  const daily = daysBefore > 0;
  return { start: dayOf(now) - daysBefore * day, end: now, bucketMs: daily ? day : hour, daily };
}

/** Exactly seven days back, in steps of six hours. */
export const weekBounds = (now: number): Bounds => ({
  start: now - 7 * day,
  end: now,
  bucketMs: 6 * hour,
  daily: true,
});

/** One for each bucket. */
export const bucketLabels = ({ start, end, bucketMs, daily }: Bounds): string[] =>
  Array.from({ length: Math.max(1, Math.ceil((end - start) / bucketMs)) }, (_, at) =>
    bucketLabel(start + at * bucketMs, daily),
  );
