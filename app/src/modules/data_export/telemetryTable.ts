import { getValueAsString, noteExactNumbers, toTimeseries, type TsKvEntry } from "@kestrin/client";
import { toCsv } from "@/utils/csv";

/** For each key. */
export const mostPoints = 50_000;
export const mostPdfRows = 5000;

/**
 * As "2026-03-01 14:05:09", by the phone's clock. Doesn't use `format`, which would bundle the translations into the
 * workers.
 */
export const timeText = (time: number) =>
  new Date(time - new Date(time).getTimezoneOffset() * 60_000).toISOString().slice(0, 19).replace("T", " ");

/** The platform's reply for some keys, not yet parsed. */
export interface Readings {
  readonly keys: readonly string[];
  readonly reply: Blob;
}

export const decodeReadings = async (reply: Blob) =>
  toTimeseries(JSON.parse(noteExactNumbers(await reply.text())));

/** Series side by side. */
export interface TelemetryTable {
  readonly columns: readonly string[];
  /** One for each time at which any key has a value, the oldest first. */
  readonly rows: readonly (readonly [time: number, values: readonly (string | undefined)[]])[];
  /** A key has as many points as the limit, so the platform may have more. */
  readonly isCapped: boolean;
}

export function mergeSeries(columns: readonly string[], entries: readonly TsKvEntry[]): TelemetryTable {
  const places = new Map(columns.map((key, at) => [key, at]));
  const counts = columns.map(() => 0);
  const rows = new Map<number, (string | undefined)[]>();
  for (const entry of entries) {
    const at = places.get(entry.key);
    if (at === undefined) continue;
    let values = rows.get(entry.ts);
    if (!values) rows.set(entry.ts, (values = columns.map(() => undefined)));
    values[at] = getValueAsString(entry);
    counts[at]!++;
  }
  return {
    columns,
    rows: [...rows].sort(([a], [b]) => a - b),
    isCapped: counts.some((count) => count >= mostPoints),
  };
}

export const csvOf = ({ columns, rows }: TelemetryTable): string =>
  toCsv(
    ["timestamp", "epoch_ms", ...columns],
    rows.map(([time, values]) => [timeText(time), time, ...values]),
  );

/** A line for each value: the newest ones, as far as a report goes. */
export function pdfRowsOf({ columns, rows }: TelemetryTable) {
  const lines: [time: string, key: string, value: string][] = [];
  // Each row has at least one value.
  for (const [time, values] of rows.slice(-mostPdfRows - 1))
    for (const [at, value] of values.entries())
      if (value !== undefined) lines.push([timeText(time), columns[at]!, value]);
  return { lines: lines.slice(-mostPdfRows), isCapped: lines.length > mostPdfRows };
}
