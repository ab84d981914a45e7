import { isObject, type JsonObject } from "@kestrin/client";
import { isLive } from "@/utils/known";
import * as read from "@/utils/read";
import type { Location } from "./Location";

export interface Band {
  readonly min?: number | undefined;
  readonly max?: number | undefined;
}

/** By quantity. The website may have some that this app doesn't use. */
export type EnvThresholds = Readonly<Record<string, Band>>;

export const limitedKeys = ["temperature", "co2", "pm25"] as const;

export const defaultThresholds = {
  temperature: { min: 16, max: 30 },
  co2: { max: 1400 },
  pm25: { max: 55 },
} as const satisfies EnvThresholds;

/** From here on the air is only fair, at the default limits. */
const warnFrom = { co2: 1000, pm25: 35 };

const keyOf = (storedName: string) => (storedName === "temp" ? "temperature" : storedName);

/** A stored band takes the place of its default whole. */
export function fromWire(stored: unknown): EnvThresholds {
  const bands = Object.entries(read.object(stored)).map(([name, json]): [string, Band] => [
    keyOf(name),
    isObject(json) ? { min: read.numeric(json["min"]), max: read.numeric(json["max"]) } : {},
  ]);
  const limiting = bands.filter(([, { min, max }]) => (min ?? max) !== undefined);
  return { ...defaultThresholds, ...Object.fromEntries(limiting) };
}

/**
 * Lower than any possible value. A band without limits would read as its default, so one that has none is stored with
 * this.
 */
const least = { temperature: -273, co2: 0, pm25: 0 };

/** What was stored for other quantities is left as it is. */
export const toWire = (stored: JsonObject, thresholds: EnvThresholds): JsonObject => ({
  ...Object.fromEntries(
    limitedKeys.map((key) => {
      const { min, max } = thresholds[key] ?? {};
      const from = max === undefined ? (min ?? least[key]) : min;
      return [
        key === "temperature" ? "temp" : key,
        { ...(from !== undefined && { min: from }), ...(max !== undefined && { max }) },
      ];
    }),
  ),
  ...Object.fromEntries(Object.entries(stored).filter(([name]) => !read.oneOf(keyOf(name), limitedKeys))),
});

/** Scales with the limit. */
export function warnBandFor(thresholds: EnvThresholds, key: keyof typeof warnFrom): Band {
  const usual = defaultThresholds[key].max;
  return { max: ((thresholds[key]?.max ?? usual) * warnFrom[key]) / usual };
}

const isOutside = (value: number | undefined, { min = -Infinity, max = Infinity }: Band = {}) =>
  value !== undefined && (value < min || value > max);

/** 0 is good, 1 fair and 2 poor; -1 where nothing is measured that would tell. */
export function comfortLevel(
  { values }: Pick<Location, "values">,
  thresholds: EnvThresholds,
): -1 | 0 | 1 | 2 {
  if (limitedKeys.every((key) => values[key] === undefined)) return -1;
  const pollutants = ["co2", "pm25"] as const;
  if (pollutants.some((key) => isOutside(values[key], thresholds[key]))) return 2;
  const isStuffy = pollutants.some((key) => isOutside(values[key], warnBandFor(thresholds, key)));
  return isStuffy || isOutside(values.temperature, thresholds["temperature"]) ? 1 : 0;
}

/** The worst level of the live locations; -1 if there is none. */
export const airOf = (locations: readonly Location[], thresholds: EnvThresholds): number =>
  Math.max(-1, ...locations.filter(isLive).map((location) => comfortLevel(location, thresholds)));
