import type { JsonObject } from "@kestrin/client";
import * as read from "@/utils/read";
import { AppBinding } from "../../design/AppBinding";
import { numberOrNull } from "../../values/numbers";

/** A place on a plan or a map. */
export interface Pin {
  readonly label: string | undefined;
  readonly bind: AppBinding;
  /** The zone that it leads to. */
  readonly navTo: string | undefined;
  /** With its limits and its position. */
  readonly json: JsonObject;
}

export const readPins = (pins: unknown): Pin[] =>
  read.objects(pins).map((json) => ({
    label: read.text(json["label"]),
    bind: AppBinding.fromJson(json["bind"]),
    navTo: read.text(json["navTo"]),
    json,
  }));

export const placeBlue = "#2563eb";

/** Green, amber or red by the `warn` and `crit` of `limits`; `base` for what is no number. */
export const pinColor = (value: unknown, limits: JsonObject, base: string): string => {
  const number = numberOrNull(value);
  if (number === undefined) return base;
  const reaches = (limit: string) => number >= (numberOrNull(limits[limit]) ?? Infinity);
  return reaches("crit") ? "#ef4444" : reaches("warn") ? "#f59e0b" : "#16a34a";
};
