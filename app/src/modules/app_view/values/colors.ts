import type { JsonObject } from "@kestrin/client";
import * as Ks from "@/config/themes/Ks";
import * as read from "@/utils/read";
import type { AppReading } from "../live/AppLive";
import type { DashLevel } from "./formats";
import { numberOrNull } from "./numbers";

/** A colour of a design as "#rrggbb". Nothing else of a design gets into a style. */
export const appColor = (text: unknown): string | undefined => {
  const digits = typeof text === "string" ? text.replace("#", "") : "";
  return /^[\da-f]{6}$/i.test(digits) ? `#${digits.toLowerCase()}` : undefined;
};

const stopColor = (text: unknown) =>
  appColor(typeof text === "string" ? text.replace(/^#?(\w)(\w)(\w)$/, "$1$1$2$2$3$3") : text);

/** The colour of a value between the stops of a ramp. */
export const rampColor = (value: unknown, ramp: unknown): string | undefined => {
  const number = numberOrNull(value);
  if (number === undefined) return undefined;
  const stops = read
    .objects(ramp)
    .flatMap((stop) => {
      const [at, color] = [numberOrNull(stop["at"]), stopColor(stop["color"])];
      return at !== undefined && color ? [{ at, color }] : [];
    })
    .toSorted((a, b) => a.at - b.at);
  if (stops[0] && number <= stops[0].at) return stops[0].color;
  const [lower, upper] = [stops.findLast(({ at }) => at <= number), stops.find(({ at }) => at > number)];
  if (!lower || !upper) return lower?.color;
  return Ks.mix(lower.color, upper.color, (number - lower.at) / (upper.at - lower.at));
};

const inks = ["#4a6cff", "#18c8c8", "#7c5cff", "#7bd948", "#ff7a9c", "#38bdf8"] as const;

/** The colour of the series at this place. */
export const inkFor = (index: number): string => inks.at(index % inks.length) ?? inks[0];

/** The colour of a value that is beyond a limit. */
export const levelColor = (level: DashLevel): string | undefined =>
  level === "crit" ? Ks.palette.danger : level === "warn" ? Ks.palette.warning : undefined;

/** For an unknown state. */
export const unknownGrey = "#94a3b8";

/**
 * Green, amber or red for a pin or an area by its `warn` and `crit`; `base` where there is no number, grey where it is old.
 */
export const pinColor = (reading: AppReading | undefined, limits: JsonObject, base: string): string => {
  if (reading?.last !== undefined) return unknownGrey;
  const number = numberOrNull(reading?.value);
  if (number === undefined) return base;
  const reaches = (limit: unknown) => number >= (numberOrNull(limit) ?? Infinity);
  return reaches(limits["crit"]) ? "#ef4444" : reaches(limits["warn"]) ? "#f59e0b" : "#16a34a";
};
