/*
 * Answers questions about a device's past by working out when a key was reported and asking the
 * signal for its value at those times. `latest` finds one such time, `readings` walks through them
 * in either direction up to a limit, and `aggregated` samples them interval by interval. Regular
 * reports lie at multiples of `every` plus `phase`; a signal's own changes come on top, except in
 * `aggregated`.
 */
import { badRequest } from "../../area";
import type { Device } from "./device";
import type { Signal, Value } from "./signals";

export type Point = readonly [time: number, value: Value];

/** The newest reading of a key that the device reported. */
export function latest(device: Device, key: string): Point | undefined {
  const signal = device.signals.get(key);
  if (!signal) return undefined;
  let report = device.lastHeard();
  // Goes back report by report while the signal says that it was left out. A signal without
  // `isReportedAt` gives undefined, not false, and so keeps the first one.
  while (signal.isReportedAt?.(report) === false) report = device.lastHeard(report - 1);
  const change = signal.changes?.at(-1) ?? 0;
  const time = Math.max(report, change);
  // The time of creation counts, too: a device created at or after `storedFrom` has nothing that
  // could have been removed.
  const isRemoved = device.storedFrom() > Math.max(time, device.record.createdTime);
  return isRemoved ? undefined : [time, signal.at(time)];
}

export interface Span {
  readonly from: number;
  /** Not included. */
  readonly to: number;
}

/** When a key was reported: with the device's regular reports and whenever it was changed. */
function* reports(device: Device, signal: Signal, { from, to }: Span, newestFirst: boolean) {
  const { every, phase } = device;
  const start = Math.max(from, device.storedFrom());
  const changes = (signal.changes ?? []).filter((time) => time >= start && time < to);
  // With `every` 60, `phase` 5 and a span from 130 to 305, the first report is at 185 and the last
  // at 245. The one at 305 stays out because `to` is not included.
  const first = Math.ceil((start - phase) / every) * every + phase;
  const last = Math.min(Math.ceil((to - phase) / every - 1) * every + phase, device.lastHeard());
  const step = newestFirst ? -every : every;
  const isDue = (change: number | undefined, time: number) =>
    change !== undefined && (newestFirst ? change > time : change < time);
  if (newestFirst) changes.reverse();

  let next = 0;
  for (let time = newestFirst ? last : first; time >= first && time <= last; time += step) {
    // Merges two sorted sequences: changes that precede the next regular report in the reading
    // direction go out before it.
    while (isDue(changes[next], time)) yield changes[next++]!;
    if (changes[next] === time) next++;
    if (device.wasHeardAt(time) && signal.isReportedAt?.(time) !== false) yield time;
  }
  yield* changes.slice(next);
}

export function readings(device: Device, key: string, span: Span, limit: number, newestFirst: boolean) {
  const signal = device.signals.get(key);
  const points: Point[] = [];
  if (!signal || limit < 1) return points;
  for (const time of reports(device, signal, span, newestFirst)) {
    points.push([time, signal.at(time)]);
    if (points.length >= limit) break;
  }
  return points;
}

export const AGGREGATIONS = ["MIN", "MAX", "AVG", "SUM", "COUNT"] as const;
type Aggregation = (typeof AGGREGATIONS)[number];

const MOST_INTERVALS = 10_000;
/** More samples than this say nothing new about an interval. */
const SAMPLES = 120;

const combine = (aggregation: Aggregation, samples: readonly number[], count: number) => {
  const average = samples.reduce((sum, value) => sum + value, 0) / samples.length;
  return {
    MIN: Math.min(...samples),
    MAX: Math.max(...samples),
    AVG: average,
    SUM: average * count,
    COUNT: count,
  }[aggregation];
};

/** One point for each interval in which the device reported, at the interval's middle. */
export function aggregated(
  device: Device,
  key: string,
  { from, to }: Span,
  interval: number,
  aggregation: Aggregation,
): Point[] {
  const signal = device.signals.get(key);
  // Without a positive interval the whole span becomes a single one.
  const width = interval > 0 ? interval : to - from;
  if ((to - from) / width > MOST_INTERVALS)
    throw badRequest("Incorrect TsKvQuery. Number of intervals is too high");
  if (!signal) return [];
  const points: Point[] = [];
  const heard = device.lastHeard();
  for (let start = from; start < to; start += width) {
    const end = Math.min(start + width, to, heard + 1);
    const first = Math.ceil((start - device.phase) / device.every) * device.every + device.phase;
    const count = Math.ceil((end - first) / device.every);
    // 300 reports give a stride of three and 100 samples, which `heardCount` scales back to 300.
    // For an interval after the last report `count` can be negative; the 1 keeps the stride
    // positive, so that the loop below ends.
    const stride = device.every * Math.max(1, Math.ceil(count / SAMPLES));
    const samples: number[] = [];
    for (let time = first; time < end; time += stride)
      if (device.wasHeardAt(time)) samples.push(Number(signal.at(time)));
    if (samples.length === 0) continue;
    // A counter is highest at the last report, which the sampling may skip.
    const last = first + (count - 1) * device.every;
    if (aggregation === "MAX" && device.wasHeardAt(last)) samples.push(Number(signal.at(last)));
    const heardCount =
      count <= SAMPLES ? samples.length : Math.round((samples.length * stride) / device.every);
    points.push([start + Math.floor(width / 2), combine(aggregation, samples, heardCount)]);
  }
  return points;
}
