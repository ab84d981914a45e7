/*
 * Turns a machine's telemetry between two times into its availability, performance and quality.
 * Entries are split by key into run, count and reject samples and put in time order. The run
 * samples give minutes, which both availability and performance need, and the other two lists give
 * parts.
 */
import type { TsKvEntry } from "@kestrin/client";
import { counted } from "@/utils/counted";
import * as read from "@/utils/read";
import { clamp, round } from "@/utils/round";
import type { Machine } from "./Machine";

/** A machine's day. The three factors go from 0 to 1. */
export interface Oee {
  readonly running: boolean;
  readonly availability: number;
  readonly performance: number;
  readonly quality: number;
  readonly produced: number;
  readonly rejected: number;
}

interface Sample {
  readonly ts: number;
  readonly value: number;
}

const minute = 60_000;
const silent: Oee = { running: false, availability: 0, performance: 0, quality: 0, produced: 0, rejected: 0 };

const runs = (sample: Sample | undefined) => sample !== undefined && sample.value >= 0.5;
/**
 * Keeps a factor within 0 to 1, and gives 0 when there is nothing to divide by: 90 of 80 is 1, and
 * 5 of 0 is 0.
 */
const share = (part: number, whole: number) => (whole > 0 ? clamp(part / whole, 0, 1) : 0);

export const computeOee = (
  machine: Machine,
  entries: readonly TsKvEntry[],
  from: number,
  to: number,
): Oee => {
  const { runKey, countKey, rejectKey, idealRatePerMin, plannedMinPerDay } = machine;
  const series: [Sample[], Sample[], Sample[]] = [[], [], []];
  const keys = [runKey, countKey, rejectKey];
  for (const entry of entries) {
    const value = read.numeric(entry.value);
    // A key that isn't one of the three has index -1, where there is no list, so its entry is
    // dropped.
    if (value !== undefined) series[keys.indexOf(entry.key)]?.push({ ts: entry.ts, value });
  }
  for (const samples of series) samples.sort((a, b) => a.ts - b.ts);
  const [run, count, rejects] = series;
  if (run.length === 0 && count.length === 0) return silent;

  // A running sample lasts until the next sample, and the last one until `to`, which is why the
  // order matters. Running at minute 0, stopped at 30, running at 50 and `to` at 60 make 30 + 10 =
  // 40 minutes.
  const runMinutes =
    run.reduce((all, sample, at) => (runs(sample) ? all + (run[at + 1]?.ts ?? to) - sample.ts : all), 0) /
    minute;
  const partsOf = (samples: readonly Sample[]) => round(counted(samples.map(({ value }) => value)));
  const [produced, rejected] = [partsOf(count), partsOf(rejects)];
  // The window caps the plan: 60 running minutes in a window of 120, with 480 planned, are 60 /
  // 120 = 0.5. Without a part made, quality is 1, but performance is 0 and so is the product.
  return {
    running: runs(run.at(-1)),
    availability: share(runMinutes, Math.min(plannedMinPerDay, (to - from) / minute)),
    performance: share(produced, idealRatePerMin * runMinutes),
    quality: produced >= 1 ? share(produced - rejected, produced) : 1,
    produced,
    rejected,
  };
};

export const overall = ({ availability, performance, quality }: Oee) => availability * performance * quality;
