import { clamp } from "@/utils/round";
import type { ChartPoint } from "@/widgets/chart/Chart";
import { aggregate, bucketize, type AppPoint } from "../../../math/series";

const anHour = 3_600_000;

/** This time range and the one before it, slot by slot. The earlier one is shifted onto the later. */
export const compared = (
  current: readonly AppPoint[],
  longer: readonly AppPoint[],
  hours: number,
  now: number,
): [current: ChartPoint[], previous: ChartPoint[]] => {
  const span = Math.round(hours * anHour);
  const start = now - span;
  const [these, those] = [bucketize(current, start, now), bucketize(longer, start - span, start)];
  const slots = [...these.keys()].filter((slot) => (these[slot] ?? those[slot]) !== undefined);
  const middleOf = (slot: number) => Math.round(start + (span / these.length) * (slot + 0.5));
  return [
    slots.map((slot) => [middleOf(slot), these[slot]]),
    slots.flatMap((slot): ChartPoint[] => (those[slot] === undefined ? [] : [[middleOf(slot), those[slot]]])),
  ];
};

const roundMinutes = [1, 2, 5, 10, 15, 30, 60, 120, 180, 360, 720];

/** Hundreds of bars side by side would hide each other, so each group shows the means of a longer, round time. */
export const inGroups = (lists: readonly (readonly AppPoint[])[], hours: number) => {
  const least = (hours * 60) / clamp(48 / lists.length, 6, 24);
  const minutes = roundMinutes.find((span) => span >= least) ?? Math.ceil(least / 1440) * 1440;
  return lists.map((points) => aggregate(points, minutes, "avg"));
};
