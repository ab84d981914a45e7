import { KsChartSemantics } from "@/config/themes";
import styles from "./Chart.module.css";
import { columnsOf, seriesColor, type ChartSeries } from "./chartData";

export const Swatch = ({ color, dashed }: { color: string; dashed?: boolean | undefined }) => (
  <i className={dashed ? styles.dashes : styles.swatch} style={{ color }} />
);

/** Each entry is also read out, with the values of its series. */
export const ChartLegend = ({ series, unit }: { series: readonly ChartSeries[]; unit: string }) => (
  <div className={styles.legend}>
    {series.map(
      (one, index) =>
        one.label && (
          // oxlint-disable-next-line react/no-array-index-key -- two series may have the same name
          <KsChartSemantics key={index} label={one.label} values={columnsOf(one.points).extremes} unit={unit}>
            <Swatch color={seriesColor(one, index)} dashed={one.dashed} />
            <span>{one.label}</span>
          </KsChartSemantics>
        ),
    )}
  </div>
);
