import { meanOf } from "@/widgets/trends/fetchBuckets";
import { bucketAt, bucketLabels, type Bounds } from "@/widgets/trends/buckets";

const hour = 3_600_000;

export type Sample = readonly [time: number, value: number];

/** What is known of one meter over a range. */
export interface MeterHistory {
  /** Its mean power in each hour in which it reported. */
  readonly power: readonly Sample[];
  /** Its counter, the oldest first. */
  readonly counter: readonly Sample[];
}

/**
 * How much a counter rose with each of its samples. A counter that falls was reset: the fall doesn't count, and the
 * rises after it do. Some read 0 while their meter doesn't answer, and then go on from their old value.
 */
const rises = (counter: readonly Sample[]): Sample[] => {
  let stood = Infinity;
  return counter.map(([time, value], at) => {
    const before = counter[at - 1]?.[1] ?? value;
    const isBack = before === 0 && stood > 0 && value >= stood;
    const rise = value - (isBack ? stood : before);
    if (value !== 0) stood = value;
    return [time, Math.max(0, rise)];
  });
};

/** All meters together, bucket by bucket. */
export type History = Readonly<ReturnType<typeof toHistory>>;

export function toHistory(bounds: Bounds, meters: readonly MeterHistory[]) {
  const { edges, end, daily } = bounds;
  const labels = bucketLabels(bounds);
  const heard = new Set<number>();
  const hourly = new Map<number, number>();
  const power = labels.map((): number | undefined => undefined);
  const energy = labels.map(() => 0);
  const add = (buckets: (number | undefined)[], time: number, value: number) => {
    const at = bucketAt(bounds, time);
    if (at < 0) return;
    buckets[at] = (buckets[at] ?? 0) + value;
    heard.add(at);
  };
  for (const meter of meters) {
    const means = new Map<number, number[]>();
    for (const [time, mean] of meter.power) {
      const [at, hourAt] = [bucketAt(bounds, time), Math.floor((time - edges[0]!) / hour)];
      means.set(at, [...(means.get(at) ?? []), mean]);
      hourly.set(hourAt, (hourly.get(hourAt) ?? 0) + mean);
    }
    for (const [at, known] of means) add(power, edges[at] ?? NaN, meanOf(known)!);
    for (const [time, rise] of rises(meter.counter)) add(energy, time, rise);
  }
  const total = energy.reduce((sum, used) => sum + used, 0);
  const spans = [...heard].map((at) => Math.min(edges[at + 1]!, end) - edges[at]!);
  const hours = Math.max(1, spans.reduce((sum, span) => sum + span, 0) / hour);
  return {
    labels,
    daily,
    /** W; undefined where no meter reported. */
    power,
    /** kWh */
    energy,
    /** W, in the highest hour, whatever the buckets: a week's is never lower than that of one of its days. */
    peak: Math.max(0, ...hourly.values()),
    total,
    /** W, over the part of the range in which any of them reported. */
    average: (total * 1000) / hours,
    /** Whether any meter reported. Otherwise the zeros above mean "unknown". */
    isKnown: heard.size > 0,
  };
}
