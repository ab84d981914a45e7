import { S } from "@/generated/S";
import { afterNumber } from "@/utils/format";
import { AppBinding } from "../../design/AppBinding";
import type { AppWidget } from "../../design/AppWidget";
import { fmtMetric } from "../../values/formats";
import { numberOrNull } from "../../values/numbers";
import { appUnitOf, inShownUnit } from "../../values/units";

const plain = AppBinding.fromJson({});

/** Formats a value of a history, to which the steps and the scale of its binding have been applied already. */
export const historyText = (widget: AppWidget, value: number): string =>
  fmtMetric({ ...widget, bind: { ...plain, stateMap: widget.bind.stateMap } }, value);

export const withUnit = (widget: AppWidget, text: string): string => text + afterNumber(appUnitOf(widget));

/** A value of a history in the tile's unit, so that the axis agrees with the figures. */
export const plotted = (widget: AppWidget, value: number): number =>
  inShownUnit(widget, value * (numberOrNull(widget.opts["scale"]) ?? 1));

export const plottedText = (widget: AppWidget, value: number): string =>
  historyText({ ...widget, units: "metric", opts: { decimals: widget.opts["decimals"] } }, value);

export const lastHoursText = (hours: number): string => S.avLastHours(Math.round(hours));
