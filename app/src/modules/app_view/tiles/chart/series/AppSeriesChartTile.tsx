/*
 * Charts the history of one channel, on request with the period before it as a dashed line. Points
 * are either compared slot by slot or aggregated, then converted to the shown unit once; figure,
 * axis and summary only format them afterwards. The figure is the last point of the line, and is
 * held back when it can't pass for the present value.
 */
import { useMemo } from "react";
import { S } from "@/generated/S";
import { Chart, type ChartPoint, type ChartSeries } from "@/widgets/chart/Chart";
import { aggregate } from "../../../math/series";
import { useReadingAs } from "../../../live/useReading";
import { appColor, inkFor } from "../../../values/colors";
import { appAgo, appLabelOf } from "../../../values/words";
import type { TileProps } from "../../TileProps";
import { hoursOf } from "../chartSeries";
import { ChartShell } from "../ChartShell";
import { lastHoursText, plotted, plottedText, withUnit } from "../chartWording";
import { useHistories } from "../useHistories";
import { compared } from "./seriesPoints";

/**
 * Keyed by widget type. Other types take the accent color and a light fill.
 */
const looks = new Map<string, Omit<ChartSeries, "points">>([
  ["areachart", { color: "#38bdf8", fill: 0.42 }],
  ["barchart", { color: "#18c8c8", kind: "bars" }],
]);

export const AppSeriesChartTile = ({ widget, live, accent, rangeHours }: TileProps) => {
  const { bind, opts } = widget;
  const hours = hoursOf(widget, rangeHours);
  const compares = opts["compare"] === true;
  // The comparison needs a second read over twice the time, since its first half is the period
  // before.
  const load = useHistories(live, [{ bind, hours }, ...(compares ? [{ bind, hours: 2 * hours }] : [])]);
  const { data } = load;

  const [points = [], previous = []] = useMemo(() => {
    const [current = [], longer] = data?.lists ?? [];
    // The window ends at the read or at the newest point, whichever is later, so that a point
    // stamped after the read isn't cut off. Bucket and aggregation options apply only without a
    // comparison.
    const lists: (readonly ChartPoint[])[] =
      data && longer
        ? compared(current, longer, hours, Math.max(data.at, current.at(-1)?.[0] ?? 0))
        : [aggregate(current, widget.opts["bucket"], widget.opts["agg"])];
    // Slots without a value become null and stay in the list, because they are what breaks the
    // line.
    return lists.map((list) =>
      list.map(([ts, value]): ChartPoint => [ts, value == null ? null : plotted(widget, value)]),
    );
  }, [data, widget, hours]);

  const label = appLabelOf(widget);
  const look = looks.get(widget.type) ?? { color: accent ?? inkFor(0), fill: 0.2 };
  const main = { ...look, points, label, color: appColor(widget.style.color) ?? look.color };
  // Inherits color and kind from the main series, so the two differ only in points, label, dashes
  // and fill.
  const before = { ...main, points: previous, label: S.avPreviousPeriod, dashed: true, fill: 0 };
  const valueText = (value: number) => withUnit(widget, plottedText(widget, value));
  // Undefined while the device isn't silent. Below, the reading's hook stands before this check in
  // the condition, since it must run on every render.
  const lostAt = live.silentSince(bind.deviceId);
  // The end of the line isn't the present value if the device is offline or its sensor has come loose.
  const isKnown = useReadingAs(live, bind.key, Boolean) && lostAt === undefined;
  // A comparison can end in slots without a value, so the search goes back to the last one that
  // has one.
  const last = isKnown ? points.findLast(([, value]) => value != null)?.[1] : undefined;
  const spoken = [label, lastHoursText(hours), S.avReadingsCount(points.length)];

  return (
    <ChartShell
      widget={widget}
      load={load}
      isBound={bind.key !== undefined}
      isEmpty={points.length === 0}
      subtitle={lostAt === undefined ? lastHoursText(hours) : `${lastHoursText(hours)} · ${appAgo(lostAt)}`}
      figure={last == null ? undefined : plottedText(widget, last)}
      summary={(last == null ? spoken : [...spoken, valueText(last)]).join(", ")}
    >
      <Chart label={label} series={compares ? [main, before] : [main]} height="100%" valueText={valueText} />
    </ChartShell>
  );
};
