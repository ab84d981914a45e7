import { bucketAt, bucketLabels, type Bounds } from "@/widgets/trends/buckets";

const hour = 3_600_000;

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

export function toHistory(bounds: Bounds, meters: readonly MeterHistory[]): History {
  const { edges, end, daily } = bounds;
  const labels = bucketLabels(bounds);
  const [power, energy] = [labels.map(() => 0), labels.map(() => 0)];
  const add = (buckets: number[], time: number, value: number) => {
    const at = bucketAt(bounds, time);
    if (at >= 0) buckets[at]! += value;
  };
  for (const meter of meters) {
    for (const [time, mean] of meter.power) add(power, time, mean);
    // A counter that falls was reset: that step is no use, and the rises after it count again.
    for (const [at, [time, value]] of meter.counter.entries())
      add(energy, time, Math.max(0, value - (meter.counter[at - 1]?.[1] ?? value)));
  }
  const total = energy.reduce((sum, used) => sum + used, 0);
  const hours = Math.max(1, (end - edges[0]!) / hour);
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
