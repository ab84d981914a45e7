/*
 * Shows the present readings of several channels as shares of a ring. Series, readings and values
 * are matched by position, so none of the lists may be filtered on its own.
 */
import { useReadings } from "../../../live/useReading";
import { fmtMetric } from "../../../values/formats";
import { numberOrNull } from "../../../values/numbers";
import { appLabelOf } from "../../../values/words";
import type { TileProps } from "../../TileProps";
import { appChartSeries } from "../chartSeries";
import { ChartShell } from "../ChartShell";
import { PieView } from "./PieView";

export const AppPieTile = ({ widget, live }: TileProps) => {
  const series = appChartSeries(widget);
  const readings = useReadings(
    live,
    series.map(({ bind }) => bind.key),
  );
  // A negative reading becomes 0, as a slice can't be less than nothing. An unknown one stays
  // undefined, so that its text doesn't claim a zero.
  const values = readings.map((reading) => {
    const value = numberOrNull(reading?.value);
    return value && Math.max(0, value);
  });
  const spoken = series.map(({ label }, place) => `${label} ${fmtMetric(widget, values[place])}`);
  return (
    <ChartShell
      widget={widget}
      isBound={series.length > 0}
      isEmpty={!values.some(Boolean)}
      summary={`${appLabelOf(widget)}: ${spoken.join(", ")}`}
    >
      <PieView {...{ widget, series, values }} />
    </ChartShell>
  );
};
