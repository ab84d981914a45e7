import type { JsonObject } from "@kestrin/client";
import * as read from "@/utils/read";
import { AppBinding } from "../../design/AppBinding";
import type { AppWidget } from "../../design/AppWidget";
import { appColor, inkFor } from "../../values/colors";
import { numberOrNull } from "../../values/numbers";

export interface AppSeries {
  readonly bind: AppBinding;
  readonly color: string;
  readonly label: string;
}

/** The entries of the option `series` that name a device and a channel. */
export const furtherSeries = ({ opts }: AppWidget): JsonObject[] =>
  read.objects(opts["series"]).filter(({ deviceId, channel }) => read.text(deviceId) && read.text(channel));

/** The widget's own binding, called `ownLabel` or else after its channel, and then those of its options. */
export const appChartSeries = (widget: AppWidget, ownLabel = widget.style.label): AppSeries[] => {
  const { bind, style } = widget;
  const own = bind.key === undefined ? [] : [{ bind, color: style.color, label: ownLabel }];
  const further = furtherSeries(widget).map(({ deviceId, channel, color, label }) => ({
    bind: AppBinding.fromJson({ deviceId, channel }),
    color,
    label,
  }));
  return [...own, ...further].map((one, place) => ({
    bind: one.bind,
    color: appColor(one.color) ?? inkFor(place),
    label: read.text(one.label) ?? one.bind.channel ?? "",
  }));
};

/** A tile's own time range takes precedence over the page's. */
export const hoursOf = ({ opts }: AppWidget, rangeHours: number | undefined, otherwise = 6): number =>
  [numberOrNull(opts["hours"]), rangeHours].find((hours) => hours !== undefined && hours > 0) ?? otherwise;

/** An option that counts something. Zero stands for none. */
export const countOf = (option: unknown, otherwise: number, least: number, most: number): number =>
  Math.min(most, Math.max(least, Math.floor(numberOrNull(option) || otherwise)));
