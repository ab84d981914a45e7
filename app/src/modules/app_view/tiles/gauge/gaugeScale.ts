import type { JsonObject } from "@kestrin/client";
import { palette } from "@/config/themes/Ks";
import { clamp } from "@/utils/round";
import { numberOrNull } from "../../values/numbers";
import type { DialBand } from "../kit/AppDial";

/** Where a value stands on a gauge, from 0 to 1. */
export const gaugeShare = (value: unknown, opts: JsonObject): number | undefined => {
  const number = numberOrNull(value);
  const min = numberOrNull(opts["min"]) ?? 0;
  const span = (numberOrNull(opts["max"]) ?? 100) - min || 1;
  return number === undefined ? undefined : clamp((number - min) / span, 0, 1);
};

/** Green, amber and red from the healthy end of the dial, which `invert` makes the upper one. None without limits. */
export const gaugeZones = (opts: JsonObject): DialBand[] => {
  const [warn, crit] = [gaugeShare(opts["warn"], opts), gaugeShare(opts["crit"], opts)];
  if (warn === undefined && crit === undefined) return [];
  const isInverted = opts["invert"] === true;
  const [healthy, worst] = isInverted ? [1, 0] : [0, 1];
  const red = crit ?? worst;
  const amber = warn ?? red;
  const zones: DialBand[] = [
    [healthy, amber, palette.success],
    [amber, red, palette.warning],
    [red, worst, palette.danger],
  ];
  return zones
    .map(([from, to, color]): DialBand => (isInverted ? [to, from, color] : [from, to, color]))
    .filter(([from, to]) => to > from);
};
