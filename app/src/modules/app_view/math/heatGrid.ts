/*
 * Sorts readings into one cell for each local hour of each day and gives the cell their mean.
 * `gather` keys the readings by days before today and hour, and the cells look up the same key, so
 * both places must compute it alike.
 */
import { dayOf, daysBetween } from "@/utils/days";
import { round } from "@/utils/round";
import { serverNow } from "@/utils/serverTime";
import { gather, highest, lowest, mean, type AppPoint } from "./series";

export interface HeatCell {
  /** Days before today. */
  readonly day: number;
  readonly hour: number;
  readonly count: number;
  readonly value: number | undefined;
}

export interface HeatGrid {
  /** Hour by hour, from the earliest day to today. */
  readonly cells: readonly HeatCell[];
  readonly min: number;
  readonly max: number;
  readonly from: number;
}

/** The mean of each local hour of the last days. */
export const heatGrid = (points: readonly AppPoint[], wantedDays: number, now = serverNow()): HeatGrid => {
  // Today is one of the days, so 2 days start with yesterday.
  const days = Math.min(31, Math.max(1, Math.trunc(wantedDays)));
  const from = dayOf(now, 1 - days);
  const groups = gather(points, (ts) => {
    if (ts < from || ts > now + 3_600_000) return undefined;
    return daysBetween(ts, now) * 24 + new Date(ts).getHours();
  });
  const cells = Array.from({ length: days * 24 }, (_, place): HeatCell => {
    // Days count down to today: of 2 days, place 33 is day 1 - 1 = 0 and hour 9.
    const [day, hour] = [days - 1 - Math.floor(place / 24), place % 24];
    const values = groups.get(day * 24 + hour);
    return { day, hour, count: values?.length ?? 0, value: values && round(mean(values), 3) };
  });
  // Drops only the hours without readings; a mean of 0 stays.
  const known = cells.flatMap(({ value }) => value ?? []);
  return known.length > 0
    ? { cells, min: lowest(known), max: highest(known), from }
    : { cells, min: 0, max: 0, from };
};
