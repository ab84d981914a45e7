import { round } from "@/utils/round";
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

const anHour = 3_600_000;
const aDay = 24 * anHour;

const midnightOf = (ts: number) => new Date(ts).setHours(0, 0, 0, 0);

/** The mean of each local hour of the last days. */
export const heatGrid = (points: readonly AppPoint[], wantedDays: number, now = Date.now()): HeatGrid => {
  const days = Math.min(31, Math.max(1, Math.trunc(wantedDays)));
  const today = midnightOf(now);
  const from = today - (days - 1) * aDay;
  const groups = gather(points, (ts) => {
    if (ts < from || ts > now + anHour) return undefined;
    // Rounded, since the day on which clocks change has 23 or 25 hours.
    return Math.round((today - midnightOf(ts)) / aDay) * 24 + new Date(ts).getHours();
  });
  const cells = Array.from({ length: days * 24 }, (_, place): HeatCell => {
    const [day, hour] = [days - 1 - Math.floor(place / 24), place % 24];
    const values = groups.get(day * 24 + hour);
    return { day, hour, count: values?.length ?? 0, value: values && round(mean(values), 3) };
  });
  const known = cells.flatMap(({ value }) => value ?? []);
  return known.length > 0
    ? { cells, min: lowest(known), max: highest(known), from }
    : { cells, min: 0, max: 0, from };
};
