/*
 * Turns designed entries and their readings into rows, and derives the order, trends, worst level,
 * width and CSV from them. `tableRowOf` interprets the raw JSON once, so the other functions work
 * on finished rows, and none of them changes its input. Sorting and the worst level share one
 * ranking of levels. `withTrends` builds on its own previous result, which the caller has to keep
 * and pass in again.
 */
import type { JsonObject } from "@kestrin/client";
import { csvCell } from "@/utils/csv";
import * as read from "@/utils/read";
import { clamp } from "@/utils/round";
import { readingKey } from "../../design/AppBinding";
import type { AppReading } from "../../live/AppLive";
import { levelColor, rampColor, unknownGrey } from "../../values/colors";
import { noValue, thresholdOf, type DashLevel } from "../../values/formats";
import { numberOrNull } from "../../values/numbers";
import { valueText } from "../../values/transform";

export interface TableRow {
  /** Its channel and its place in the design, which sorting doesn't change. */
  readonly id: string;
  readonly name: string;
  /** As the device reported it; empty without a value. */
  readonly text: string;
  readonly number: number | undefined;
  readonly unit: string;
  readonly level: DashLevel;
  readonly color: string | undefined;
  /** How full its bar is, from 0 to 1. */
  readonly share: number | undefined;
  readonly ts: number;
}

export const rowKeyOf = (json: JsonObject): string | undefined =>
  readingKey(read.text(json["deviceId"]), read.text(json["channel"]));

/**
 * Text and number prefer `last`, but the level is judged from `value` alone, so a remembered
 * number doesn't count as a current alarm.
 */
export const tableRowOf = (json: JsonObject, place: number, reading: AppReading | undefined): TableRow => {
  const { label, channel, unit, warn, crit, invert, ramp } = json;
  const said = reading?.last ?? reading?.value;
  const number = numberOrNull(said);
  const level = thresholdOf(reading?.value, { warn, crit, invert });
  // The default applies to undefined only, so a missing or unreadable `min` becomes 0, while a
  // missing `max` means no bar.
  const [min = 0, max] = [numberOrNull(json["min"]), numberOrNull(json["max"])];
  // `max > min` also prevents a division by zero: 5 to 5 has no bar.
  const hasBar = number !== undefined && max !== undefined && max > min;
  // The place in the id keeps two entries for one channel apart. A colour from the level wins;
  // otherwise a row showing `last` is grey and a current one follows its ramp. The share is
  // clamped, so 150 with a `max` of 100 gives 1.
  return {
    id: `${rowKeyOf(json)}:${place}`,
    name: read.text(label) ?? read.text(channel) ?? noValue,
    text: valueText(said),
    number,
    unit: read.text(unit) ?? "",
    level,
    color: levelColor(level) ?? (reading?.last === undefined ? rampColor(number, ramp) : unknownGrey),
    share: hasBar ? clamp((number - min) / (max - min), 0, 1) : undefined,
    ts: reading?.ts ?? 0,
  };
};

/**
 * From least to most urgent; both `worstLevel` and the sort by value depend on this order.
 * "unknown" stands above "ok", so a single unknown row outweighs any number of good ones.
 */
const ranks: readonly DashLevel[] = ["none", "ok", "unknown", "warn", "crit"];

export const worstLevel = (rows: readonly TableRow[]): DashLevel =>
  ranks.findLast((rank) => rows.some(({ level }) => level === rank)) ?? "none";

/** In letters, with its unit. */
export const longestNumber = (rows: readonly TableRow[]): number =>
  Math.max(...rows.map(({ number, text, unit }) => (number === undefined ? 0 : text.length + unit.length)));

export type SortColumn = "name" | "value" | "updated";

export interface Sort {
  readonly by: SortColumn;
  readonly direction: "descending" | "ascending";
}

/** Each tap on a column gives the next order: descending, ascending, as designed. */
export const nextSort = (sort: Sort | undefined, by: SortColumn): Sort | undefined => {
  // Another column starts at descending, whatever the direction of the previous one.
  if (sort?.by !== by) return { by, direction: "descending" };
  return sort.direction === "descending" ? { by, direction: "ascending" } : undefined;
};

/**
 * Gives -1, 0 or 1. Strings compare by code units, not by the rules of a language, so "Z" comes
 * before "a".
 */
const order = <T extends string | number>(a: T, b: T) => Number(a > b) - Number(a < b);

const comparisons: Record<SortColumn, (a: TableRow, b: TableRow) => number> = {
  name: (a, b) => order(a.name, b.name),
  updated: (a, b) => order(a.ts, b.ts),
  // The number counts only when the levels tie. Two rows without a number compare as equal here,
  // where subtracting their infinities would give NaN.
  value: (a, b) =>
    order(ranks.indexOf(a.level), ranks.indexOf(b.level)) ||
    order(a.number ?? -Infinity, b.number ?? -Infinity),
};

/**
 * `toSorted` copies and is stable, so equal rows keep their designed order in both directions.
 */
export const sortedRows = (rows: readonly TableRow[], sort: Sort | undefined): readonly TableRow[] =>
  sort
    ? rows.toSorted((a, b) => comparisons[sort.by](a, b) * (sort.direction === "ascending" ? 1 : -1))
    : rows;

export type Trends = ReadonlyMap<string, readonly number[]>;

const trendLength = 24;

/** The last changes of each row's number. */
export const withTrends = (trends: Trends, rows: readonly TableRow[]): Trends =>
  new Map(
    rows.map(({ id, number }) => {
      // The new map is built from the current rows, so the trend of a row that has gone is
      // dropped.
      const before = trends.get(id) ?? [];
      // A repeated or missing number hands back the same array, which leaves the `trend` prop
      // unchanged. After [3, 5], another 5 changes nothing and a 4 gives [3, 5, 4].
      const isNews = number !== undefined && number !== before.at(-1);
      return [id, isNews ? [...before, number].slice(-trendLength) : before];
    }),
  );

/**
 * The order must match the head in `tableAsCsv`. A `ts` below 1 means there is no time, so the
 * cell stays empty instead of naming 1970.
 */
const csvFields = ({ name, text, unit, level, ts }: TableRow) => [
  name,
  text,
  unit,
  level === "none" ? "" : level,
  ts < 1 ? "" : new Date(ts).toISOString(),
];

/** Its head is the same in every language, for the programs that read it. */
export const tableAsCsv = (rows: readonly TableRow[]): string =>
  [["Name", "Value", "Unit", "State", "Updated"], ...rows.map(csvFields)]
    .map((fields) => fields.map(csvCell).join(","))
    .join("\n");
