/*
 * Holds the filter of a log, the labels of its levels and the text that a copy of it gets.
 */
import { S } from "@/generated/S";
import { isoDay, isoTime } from "@/utils/format";
import { searchable } from "@/utils/searchable";
import type { LogLevel } from "../../math/bands";
import type { LogLine } from "./LogBook";

/**
 * Also the order of the buttons in the filter row, and the full set against which `isFiltering`
 * compares.
 */
export const logLevels: readonly LogLevel[] = ["error", "warn", "info", "debug"];

export const levelLabel = (level: LogLevel): string =>
  ({ error: S.avLevelError, warn: S.avLevelWarn, info: S.avLevelInfo, debug: S.avLevelDebug })[level];

export interface LogFilter {
  /**
   * Kept as typed, blanks included, since the search field shows it again.
   */
  readonly query: string;
  /** Lines without a level always show. */
  readonly levels: readonly LogLevel[];
}

export const noFilter: LogFilter = { query: "", levels: logLevels };

/**
 * Comparing lengths is enough as long as `levels` holds no duplicates and only entries of
 * `logLevels`. A query of blanks filters nothing.
 */
export const isFiltering = ({ query, levels }: LogFilter): boolean =>
  query.trim() !== "" || levels.length < logLevels.length;

export const shownLines = (lines: readonly LogLine[], filter: LogFilter): readonly LogLine[] => {
  // Hands back the very same array, so an idle filter costs neither a search nor a copy.
  if (!isFiltering(filter)) return lines;
  const sought = searchable(filter.query);
  return lines.filter(
    ({ level, text }) => (!level || filter.levels.includes(level)) && searchable(text).includes(sought),
  );
};

/** 2024-05-01T14:03:09.120, in local time. */
const stamp = (ts: number) =>
  `${isoDay(ts)}T${isoTime(ts)}.${String(new Date(ts).getMilliseconds()).padStart(3, "0")}`;

/**
 * Takes the texts as they came, so a text with line breaks spans several lines of the copy even
 * where the tile draws it as one.
 */
export const logAsText = (lines: readonly LogLine[], withTimes: boolean): string =>
  lines.map(({ ts, text }) => (withTimes ? `${stamp(ts)}  ${text}` : text)).join("\n");
