import { twoDigits } from "@/utils/format";
import { dayOf, midnights } from "@/utils/days";

/** Names the day (5/3) or the hour (07:00) that begins at a time, the same in every language. */
function bucketLabel(time: number, daily: boolean): string {
  const date = new Date(time);
  return daily ? `${date.getDate()}/${date.getMonth() + 1}` : `${twoDigits(date.getHours())}:00`;
}

const hour = 3_600_000;

export type Range = "today" | "h24" | "d7" | "d30";

/** A range at one moment, cut into buckets. */
export interface Bounds {
  /** The start of each bucket, and at the end that of the next one, which may be later than `end`. */
  readonly edges: readonly number[];
  readonly end: number;
  /** Its labels name days, not hours. */
  readonly daily: boolean;
}

export const evenBounds = (start: number, end: number, length: number, daily: boolean): Bounds => {
  const count = Math.max(1, Math.ceil((end - start) / length));
  return { edges: Array.from({ length: count + 1 }, (_, at) => start + at * length), end, daily };
};

export function rangeBounds(range: Range, now: number): Bounds {
  if (range === "h24") return evenBounds(now - 24 * hour, now, hour, false);
  if (range === "today") return evenBounds(dayOf(now), now, hour, false);
  return { edges: midnights(dayOf(now, range === "d7" ? -6 : -29), now), end: now, daily: true };
}

/** Exactly seven days back, in steps of six hours. */
export const weekBounds = (now: number): Bounds => evenBounds(now - 7 * 24 * hour, now, 6 * hour, true);

/** One for each bucket. */
export const bucketLabels = ({ edges, daily }: Bounds): string[] =>
  edges.slice(0, -1).map((start) => bucketLabel(start, daily));

/** The place of the bucket that a moment falls into, and -1 outside the range. */
export const bucketAt = ({ edges }: Bounds, time: number): number =>
  time < edges.at(-1)! ? edges.findLastIndex((edge) => edge <= time) : -1;

/**
 * The range in sections that the platform can aggregate. It supports only one length for all buckets, but a day may
 * have 23 or 25 hours.
 */
export const evenStretches = ({ edges, end }: Pick<Bounds, "edges" | "end">) => {
  const stretches: { startTs: number; endTs: number; interval: number }[] = [];
  for (const [at, edge] of edges.slice(1).entries()) {
    const startTs = edges[at]!;
    const interval = edge - startTs;
    const last = stretches.at(-1);
    if (last?.interval === interval) last.endTs = Math.min(edge, end);
    else stretches.push({ startTs, endTs: Math.min(edge, end), interval });
  }
  return stretches;
};
