import { OrvantaError } from "../error/OrvantaError";
import { integer, isObject, listOf, mapOf, object, record, text, type JsonObject } from "./read";

export type Aggregation = "NONE" | "MIN" | "MAX" | "AVG" | "SUM";

/** The typed value of an attribute or a timeseries point; objects and lists come decoded. */
export type KvValue = string | number | boolean | JsonObject | readonly unknown[];

export interface KvEntry {
  readonly key: string;
  readonly value: KvValue;
}
export interface TsKvEntry extends KvEntry {
  readonly ts: number;
}
export interface AttributeKvEntry extends KvEntry {
  readonly lastUpdateTs: number;
}

export const getValueAsString = ({ value }: KvEntry): string =>
  typeof value === "object" ? JSON.stringify(value) : String(value);

const readKvValue = (value: unknown): KvValue => {
  if (
    typeof value === "string" ||
    typeof value === "number" ||
    typeof value === "boolean" ||
    isObject(value) ||
    Array.isArray(value)
  )
    return value;
  throw new OrvantaError(`Can't parse value: ${String(value)}`, { errorCode: "invalidArguments" });
};

const readAttributes = listOf(record({ key: text, value: readKvValue, lastUpdateTs: integer }));
export const toAttributes = (reply: unknown): AttributeKvEntry[] => readAttributes(reply ?? []);

const readPoints = mapOf(listOf(object));
/** One flat list, key after key; points without a value are left out. Charts ask for 100,000 at once. */
export const toTimeseries = (reply: unknown): TsKvEntry[] => {
  const entries: TsKvEntry[] = [];
  for (const [key, points] of Object.entries(readPoints(reply ?? {})))
    for (const point of points)
      if (point["value"] != null)
        entries.push({ key, ts: integer(point["ts"]), value: readKvValue(point["value"]) });
  return entries;
};
