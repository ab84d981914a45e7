/*
 * Draws the trend of one tag as a card, with its latest average in the legend and a chart below.
 * The series come from the trend and the label, units and limits from the tag, and if there is no
 * number in either, a dash takes the chart's place.
 */
import { KsCard } from "@/config/themes";
import { S } from "@/generated/S";
import { memo } from "@/utils/locale/memo";
import { Chart, type ChartPoint } from "@/widgets/chart/Chart";
import styles from "./plant.module.css";
import type { PlantTag, Trend } from "./plantRecords";
import { showValue } from "./plantWording";

interface Props {
  trend: Trend;
  tag: PlantTag | undefined;
  color: string;
  from: number;
  to: number;
}

/**
 * Null marks a gap; zero is a value like any other.
 */
const isNumber = (value: number | null) => value !== null;

/** A tag's average, the band between its lowest and highest values, and its alarm limits. */
export const TrendCard = memo(({ trend, tag, color, from, to }: Props) => {
  const { times, avg, min, max } = trend;
  // Without a tag in the config, the trend's own id serves as the label, and there are no units or
  // limits.
  const { label = trend.tag, units = "", limits = [] } = tag ?? {};
  // Pairs times with values by position. Cutting the times to the number of values avoids points
  // without one: 5 times and 3 values give 3 points.
  const spots = (values: Trend["avg"]) =>
    times.slice(0, values.length).map((time, at): ChartPoint => [time, values[at]]);
  // A band needs both edges, so it is left out if either side has nothing but gaps.
  const band = min.some(isNumber) && max.some(isNumber) ? { low: spots(min), high: spots(max) } : undefined;
  const withUnits = (value: unknown) => `${showValue(value, tag)} ${units}`;
  return (
    <KsCard padding={12}>
      <div className={styles.legend}>
        <span style={{ background: color }} />
        <bdi>{label}</bdi>
        <bdi className={styles.quiet}>
          {S.ptLast} {withUnits(avg.findLast(isNumber))}
        </bdi>
      </div>
      {[...avg, ...min, ...max, ...limits].some(isNumber) ? (
        <Chart
          {...{ label, from, to }}
          unit={` ${units}`}
          height={170}
          series={[{ kind: "straight", points: spots(avg), color, band }]}
          limits={limits.map((value) => ({ value }))}
          valueText={withUnits}
        />
      ) : (
        <p className={styles.noChart}>—</p>
      )}
    </KsCard>
  );
});
