import { useState } from "react";
import { KsChartSemantics } from "@/config/themes";
import { numberText } from "@/utils/format";
import styles from "./Chart.module.css";
import { columnsOf, type ChartSeries } from "./chartData";
import { ChartLegend } from "./ChartLegend";
import { Finger } from "./Finger";
import type { Drawing } from "./plot";
import { usePlot } from "./usePlot";

export { chartColors, indexed, type ChartLimit, type ChartPoint, type ChartSeries } from "./chartData";

interface Props extends Drawing {
  /** Name of the chart, for screen readers. */
  label: string;
  /** Follows each number directly: "%", " kWh". */
  unit?: string | undefined;
  /** With the legend, in pixels or as any CSS height: "100%" fills a tile. */
  height?: number | string;
  /** The value under the finger; else the number and the unit. */
  valueText?: ((value: number, series: ChartSeries) => string) | undefined;
  /** The line below that value; else the point's time or label. */
  xText?: ((x: number) => string) | undefined;
}

/** Lines, areas and bars over time or over labels. Several named series get a legend. */
export function Chart({ label, unit = "", height = 180, valueText, xText, ...drawing }: Props) {
  const { series, labels } = drawing;
  const [box, setBox] = useState<HTMLElement | null>(null);
  const plot = usePlot(box, drawing);
  const main = series
    .filter(({ dashed, thin }) => !dashed && !thin)
    .flatMap(({ points }) => columnsOf(points).extremes);
  // The first series provides the latest value that is read out.
  const spoken = [...main, main[2]];
  return (
    <div className={styles.chart} style={{ height }}>
      <KsChartSemantics label={label} values={spoken} unit={unit}>
        <div ref={setBox} className={styles.plot} />
        <Finger
          plot={plot}
          series={series}
          valueText={valueText ?? ((value) => numberText(value) + unit)}
          xText={xText ?? (labels && ((x) => labels[x] ?? ""))}
        />
      </KsChartSemantics>
      {series.length > 1 && <ChartLegend series={series} unit={unit} />}
    </div>
  );
}
