/*
 * Turns a reading into the text, alarm level or duration that people see. For text, the binding's
 * steps run first, then a state label wins over any number, and only a plain number is scaled,
 * converted to the shown unit and rounded. Alarm levels compare the number as passed in, without
 * scaling or conversion.
 */
import type { JsonObject } from "@kestrin/client";
import { S } from "@/generated/S";
import { numberText } from "@/utils/format";
import { round } from "@/utils/round";
import type { AppWidget } from "../design/AppWidget";
import { numberOrNull } from "./numbers";
import { scaled, transformed, valueText } from "./transform";
import { inShownUnit } from "./units";

/** Stands for a missing value. */
export const noValue = "—";

const mostDecimals = 10;

/** A reading as its tile shows it. `appUnitOf` gives the unit that goes with it. */
export const fmtMetric = (widget: AppWidget, value: unknown, locale?: string): string => {
  const { bind, opts } = widget;
  const read = transformed(bind, value);
  const text = valueText(read);
  if (text === "") return noValue;
  const label = bind.stateMap.get(text)?.label;
  // `numberOrNull` would make true a 1, so booleans are kept out and read "true" or "false" unless
  // labelled.
  const number = typeof read === "boolean" ? undefined : numberOrNull(read);
  if (label !== undefined || number === undefined) return label ?? text;

  const shown = inShownUnit(widget, scaled(bind, number) * (numberOrNull(opts["scale"]) ?? 1));
  const decimals = numberOrNull(opts["decimals"]) ?? -1;
  if (decimals >= 0) return numberText(shown, Math.min(mostDecimals, Math.trunc(decimals)), locale);
  // One decimal, dropped when it would be zero: 21.96 rounds to 22.0 and shows "22".
  return numberText(shown, Number.isInteger(round(shown, 1)) ? 0 : 1, locale);
};

/** `none` without limits, `unknown` without a number to hold against them. */
export type DashLevel = "none" | "unknown" | "ok" | "warn" | "crit";

export const thresholdOf = (value: unknown, opts: JsonObject): DashLevel => {
  const limits = [opts["warn"], opts["crit"], opts["alarmLo"], opts["alarmHi"]].map(numberOrNull);
  if (limits.every((limit) => limit === undefined)) return "none";
  const number = numberOrNull(value);
  if (number === undefined) return "unknown";
  // A missing alarm bound becomes infinite, so that side never trips.
  const [warn, crit, low = -Infinity, high = Infinity] = limits;
  const reaches = (limit: number | undefined) =>
    limit !== undefined && (opts["invert"] === true ? number <= limit : number >= limit);
  // Crit goes before warn, because a value past crit has usually reached warn too.
  if (number < low || number > high || reaches(crit)) return "crit";
  return reaches(warn) ? "warn" : "ok";
};

/** How long a state lasted: 45s, 12m, 3h 20m, 2d 4h. */
export const dur = (milliseconds: number): string => {
  // Rounding comes before the comparison, so 59,600 ms is 60 seconds and reads 1m, not 60s.
  const seconds = round(milliseconds / 1000);
  if (seconds < 60) return S.avDurS(seconds);
  const minutes = round(seconds / 60);
  if (minutes < 60) return S.avDurM(minutes);
  const hours = Math.trunc(minutes / 60);
  return hours > 23 ? S.avDurDH(Math.trunc(hours / 24), hours % 24) : S.avDurHM(hours, minutes % 60);
};
