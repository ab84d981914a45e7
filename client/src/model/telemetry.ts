import { OrvantaError } from "../error/OrvantaError";
import { withoutNotes, WRITTEN } from "./exactNumbers";
import { integer, isObject, listOf, mapOf, object, optional, record, text, type JsonObject } from "./read";

export type Aggregation = "NONE" | "MIN" | "MAX" | "AVG" | "SUM" | "COUNT";

/** The typed value of an attribute or a timeseries point; objects and lists come decoded. */
export type KvValue = string | number | boolean | JsonObject | readonly unknown[];

export interface KvEntry {
  readonly key: string;
  readonly value: KvValue;
  /**
   * The number as the server wrote it, if `value` has lost something: digits of a long one, or the ".0" of a decimal.
   */
  readonly written?: string;
}
export interface TsKvEntry extends KvEntry {
  readonly ts: number;
}
export interface AttributeKvEntry extends KvEntry {
  readonly lastUpdateTs: number;
}

export const getValueAsString = ({ value, written }: KvEntry): string => {
  if (typeof value === "object") return JSON.stringify(value);
  if (typeof value !== "number" || written === undefined) return String(value);
  if (/^-?\d+$/.test(written)) return written;
  return Number.isInteger(value) ? value.toFixed(1) : String(value);
};

const readKvValue = (value: unknown): KvValue => {
  if (typeof value === "string" || typeof value === "number" || typeof value === "boolean") return value;
  if (isObject(value) || Array.isArray(value)) return withoutNotes(value);
  throw new OrvantaError(`Can't parse value: ${String(value)}`, { errorCode: "invalidArguments" });
};

const readAttributes = listOf(
  record({ key: text, value: readKvValue, lastUpdateTs: integer, [WRITTEN]: optional(text) }),
);
export const toAttributes = (reply: unknown): AttributeKvEntry[] =>
  readAttributes(reply).map(({ [WRITTEN]: written, ...entry }) => (written ? { ...entry, written } : entry));

const readPoints = mapOf(listOf(object));
/** One flat list, key after key; points without a value are left out. Charts ask for 100,000 at once. */
export const toTimeseries = (reply: unknown): TsKvEntry[] => {
  const entries: TsKvEntry[] = [];
  for (const [key, points] of Object.entries(readPoints(reply)))
    for (const point of points) {
      if (point["value"] == null) continue;
      const ts = integer(point["ts"]);
      const value = readKvValue(point["value"]);
      const written = point[WRITTEN];
      entries.push(typeof written === "string" ? { key, ts, value, written } : { key, ts, value });
    }
  return entries;
};
