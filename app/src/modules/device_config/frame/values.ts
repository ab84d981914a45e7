import type { JsonObject } from "@kestrin/client";
import * as read from "@/utils/read";

// Firmware sends a number as a text as readily as a number, and leaves out what it has no value for.

export const cfgStr = (value: unknown, otherwise = ""): string =>
  typeof value === "string" ? value : (read.asText(value) ?? otherwise);

const writtenWhole = /^\s*([+-]?)(\d+|0x[\da-f]+)\s*$/i;

/** The whole part of a number; of a text only what is written as a whole number, also as 0x1F. */
export const cfgInt = (value: unknown, otherwise = 0): number => {
  if (typeof value !== "string") return read.whole(value) ?? otherwise;
  const [, sign, digits] = writtenWhole.exec(value) ?? [];
  return digits === undefined ? otherwise : (sign === "-" ? -1 : 1) * Number(digits) || 0;
};

export const cfgDouble = (value: unknown, otherwise = 0): number => read.numeric(value) ?? otherwise;

/** Switches travel as 1 and 0. */
export const cfgOn = (value: unknown, otherwise = false): boolean => cfgInt(value, Number(otherwise)) === 1;

const readAll = (reader: (value: unknown) => number) => (row: JsonObject, keys: readonly string[]) =>
  Object.fromEntries(keys.map((key) => [key, reader(row[key])]));

/** These keys of a record as they go to the device: 0 for one that is missing or was emptied. */
export const wholes = readAll(cfgInt);
export const decimals = readAll(cfgDouble);
