import * as read from "@/utils/read";
import { AppBinding } from "../design/AppBinding";
import type { AppWidget } from "../design/AppWidget";
import { appChartSeries, type AppSeries } from "../tiles/chart/chartSeries";
import { appColor } from "../values/colors";
import { appLabelOf } from "../values/words";
import { hasPast, subjectOf } from "./subject";

/** One channel whose past the page shows. */
export type Track = AppSeries;

/** The tile's own channel, and the further series of a chart in the colours that they have there. */
export const tracksOf = (widget: AppWidget, accent: string | undefined): Track[] => {
  const all = appChartSeries(widget, appLabelOf(widget)).filter(({ bind }) => hasPast(bind));
  const [first] = all;
  if (first && all.length === 1)
    return [{ ...first, color: appColor(widget.style.color) ?? accent ?? first.color }];
  if (subjectOf(widget) === "numbers") return all;
  // The rows of a timeline have their own words and "on" values, which a chart's series leave out.
  const rows = [widget.bind, ...read.objects(widget.opts["series"]).map((row) => AppBinding.fromJson(row))];
  return all.map(({ bind, label, color }) => ({
    bind: rows.find(({ key }) => key === bind.key) ?? bind,
    label,
    color,
  }));
};
