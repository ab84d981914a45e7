import { isObject, type JsonObject } from "@kestrin/client";
import { dayOf } from "@/utils/days";
import { isoDay } from "@/utils/format";
import * as read from "@/utils/read";
import { serverNow } from "@/utils/serverTime";

/** A field of a report and how to show it. */
export interface ReportColumn {
  readonly key: string;
  readonly label: string;
  readonly format?: (value: unknown, row: JsonObject) => string;
}

export interface ReportsSectionProps {
  /** The brand backend's path of the subject, such as "/api/energy". */
  basePath: string;
  /** Names the subject in the file that people download. */
  title: string;
  /** The devices to choose from; without any, the report covers everything. */
  devices?: readonly { readonly id: string; readonly name: string }[];
  dayColumns: readonly ReportColumn[];
  totalFields: readonly ReportColumn[];
}

export interface Report {
  readonly totals: JsonObject | undefined;
  readonly days: readonly JsonObject[];
}

/** What to report on; days as yyyy-MM-dd. */
export interface ReportRange {
  readonly start: string;
  readonly end: string;
  /** Undefined for all devices. */
  readonly deviceId: string | undefined;
}

export const firstDay = new Date(2020, 0, 1);

/** The last thirty days. */
export const usualRange = (now = serverNow()): ReportRange => ({
  start: isoDay(dayOf(now, -29)),
  end: isoDay(now),
  deviceId: undefined,
});

/** If a day would reverse the range, the other end changes with it. */
export const withDay = (range: ReportRange, end: "start" | "end", day: string): ReportRange => {
  const other = end === "start" ? "end" : "start";
  const isTurned = end === "start" ? day > range.end : day < range.start;
  return { ...range, [end]: day, ...(isTurned && { [other]: day }) };
};

export const reportQuery = ({ start, end, deviceId }: ReportRange): string =>
  new URLSearchParams({ start, end, ...(deviceId !== undefined && { deviceId }) }).toString();

export const readReport = (reply: unknown): Report => {
  const totals = read.memberIn(reply, "totals");
  return { totals: isObject(totals) ? totals : undefined, days: read.objectsIn(reply, "days") };
};

export const cellText = (row: JsonObject, { key, format }: ReportColumn): string => {
  const value = row[key];
  if (value === undefined || value === null || value === "") return "—";
  if (format) return format(value, row);
  return read.spelled(value);
};

export const reportFileName = (title: string, { start, end }: ReportRange): string =>
  `${title.toLowerCase().replace(/[^\p{L}\d_-]/gu, "_")}-report-${start}_${end}.csv`;
