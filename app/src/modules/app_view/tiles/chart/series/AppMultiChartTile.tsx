/*
 * Shows several channels in one tile, either as histories on a shared chart or as shares of their
 * present readings. The outer component settles the series and the summary, and then hands both to
 * one of two views. Histories are converted to the shown unit before they reach the chart, so its
 * texts must only format them, not convert again.
 */
import { useMemo } from "react";
import { Chart, type ChartPoint } from "@/widgets/chart/Chart";
import { useReadings } from "../../../live/useReading";
import { numberOrNull } from "../../../values/numbers";
import { appLabelOf } from "../../../values/words";
import type { TileProps } from "../../TileProps";
import { appChartSeries, hoursOf, type AppSeries } from "../chartSeries";
import { ChartShell } from "../ChartShell";
import { lastHoursText, plotted, plottedText } from "../chartWording";
import { PieView } from "../pie/PieView";
import { useHistories } from "../useHistories";
import { inGroups } from "./seriesPoints";

interface Props extends TileProps {
  series: readonly AppSeries[];
  summary: string;
}

const OverTime = ({ widget, live, rangeHours, series, summary }: Props) => {
  const hours = hoursOf(widget, rangeHours);
  const kind = widget.opts["chartType"] === "bar" ? "bars" : "line";
  const load = useHistories(
    live,
    series.map(({ bind }) => ({ bind, hours })),
  );
  const read = load.data?.lists;
  // Bars are averaged into common groups first, and the means converted afterwards; lines keep
  // their points. Two series over 6 hours give groups of 15 minutes, eight give groups of an hour.
  // Without data the result is an empty list, and the chart gets no points.
  const lists = useMemo(
    () =>
      (kind === "bars" ? inGroups(read ?? [], hours) : (read ?? [])).map((points) =>
        points.map(([ts, value]): ChartPoint => [ts, plotted(widget, value)]),
      ),
    [read, kind, hours, widget],
  );
  return (
    <ChartShell
      {...{ widget, load, summary }}
      isBound={series.length > 0}
      isEmpty={lists.every(({ length }) => length === 0)}
      subtitle={lastHoursText(hours)}
    >
      <Chart
        label={appLabelOf(widget)}
        series={series.map(({ label, color }, place) => ({ label, color, kind, points: lists[place] ?? [] }))}
        height="100%"
        valueText={(value) => plottedText(widget, value)}
      />
    </ChartShell>
  );
};

const Shares = ({ widget, live, series, summary }: Props) => {
  const readings = useReadings(
    live,
    series.map(({ bind }) => bind.key),
  );
  // Slices go by size, so -3 counts as 3, which keeps the rule of PieView that no value is below
  // zero. Unknown readings stay undefined.
  const values = readings.map((reading) => {
    const value = numberOrNull(reading?.value);
    return value && Math.abs(value);
  });
  return (
    <ChartShell {...{ widget, summary }} isBound={series.length > 0} isEmpty={!values.some(Boolean)}>
      <PieView {...{ widget, series, values }} />
    </ChartShell>
  );
};

export const AppMultiChartTile = (props: TileProps) => {
  const { widget } = props;
  // The device's name comes before the tile's label for the own series, so that it can be told
  // from the others.
  const series = appChartSeries(widget, widget.bind.deviceName ?? widget.style.label);
  const summary = `${appLabelOf(widget)}: ${series.map(({ label }) => label).join(", ")}`;
  // The views are separate components because they call different hooks. Only the chosen one reads
  // its data, and a change of the option mounts the other afresh.
  const View = widget.opts["chartType"] === "pie" ? Shares : OverTime;
  return <View {...props} series={series} summary={summary} />;
};
