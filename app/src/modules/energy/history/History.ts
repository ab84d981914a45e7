import { dayOf } from "@/utils/days";
import { bucketLabel } from "@/widgets/chart/bucketLabel";

const hour = 3_600_000;
const day = 24 * hour;

export type Range = "today" | "d7" | "d30";

/** A range at one moment, cut into buckets of equal length. The last one is still running. */
export interface Bounds {
  readonly start: number;
  readonly end: number;
  readonly bucketMs: number;
  readonly daily: boolean;
}

export function rangeBounds(range: Range, now: number): Bounds {
  const daysBefore = { today: 0, d7: 6, d30: 29 }[range];
  const daily = daysBefore > 0;
  return { start: dayOf(now) - daysBefore * day, end: now, bucketMs: daily ? day : hour, daily };
}

export type Sample = readonly [time: number, value: number];

/** What is known of one meter over a range. */
export interface MeterHistory {
  /** Its mean power in each bucket in which it reported. */
  readonly power: readonly Sample[];
  /** Its counter, the oldest first. */
  readonly counter: readonly Sample[];
}

/** All meters together, bucket by bucket. */
export interface History {
  readonly labels: readonly string[];
  readonly daily: boolean;
  /** W */
  readonly power: readonly number[];
  /** kWh */
  readonly energy: readonly number[];
  readonly peak: number;
  readonly total: number;
  /** W, over the whole range. */
  readonly average: number;
}

export function toHistory({ start, end, bucketMs, daily }: Bounds, meters: readonly MeterHistory[]): History {
  const count = Math.max(1, Math.ceil((end - start) / bucketMs));
  const labels = Array.from({ length: count }, (_, at) => bucketLabel(start + at * bucketMs, daily));
  const [power, energy] = [labels.map(() => 0), labels.map(() => 0)];
  const add = (buckets: number[], time: number, value: number) => {
    const at = Math.floor((time - start) / bucketMs);
    if (at >= 0 && at < count) buckets[at]! += value;
  };
  for (const meter of meters) {
    for (const [time, mean] of meter.power) add(power, time, mean);
    // A counter that falls was reset: that step is no use, and the rises after it count again.
    for (const [at, [time, value]] of meter.counter.entries())
      add(energy, time, Math.max(0, value - (meter.counter[at - 1]?.[1] ?? value)));
  }
  const total = energy.reduce((sum, used) => sum + used, 0);
  const hours = Math.max(1, (end - start) / hour);
  return {
    labels,
    daily,
    power,
    energy,
    peak: Math.max(0, ...power),
    total,
    average: (total * 1000) / hours,
  };
}
