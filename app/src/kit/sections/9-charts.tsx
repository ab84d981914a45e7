/*
 * Draws charts of each kind, area, straight, bars and steps, from data worked out once when the
 * module loads. `day` turns a function of the step into timed points, and `wave` gives the curve
 * that the timed series are derived from.
 */
import { Ks, KsCard } from "@/config/themes";
import { Chart, indexed, type ChartPoint } from "@/widgets/chart/Chart";

export const title = "Charts";

const start = new Date(2025, 2, 5, 9).getTime();
/**
 * Gives 49 points, half an hour apart: step 0 is at `start` and step 48 exactly 24 hours later. A
 * null value leaves a gap.
 */
const day = (value: (step: number) => number | null) =>
  Array.from({ length: 49 }, (_, step): ChartPoint => [start + step * 1_800_000, value(step)]);
/**
 * Stays between 18 and 30, as the two sines add at most 5 and 1 to 24.
 */
const wave = (step: number) => 24 + 5 * Math.sin(step / 7) + Math.sin(step / 1.3);

/**
 * Steps 28 to 35 are missing except 32, which leaves a single point with a gap on both sides.
 */
const air = day((step) => (step > 27 && step < 36 && step !== 32 ? null : wave(step)));
const airBefore = day((step) => wave(step + 5) - 2);
const pressure = day((step) => wave(step) / 5);
const band = { low: day((step) => wave(step) / 5 - 0.5), high: day((step) => wave(step) / 5 + 0.4) };
/**
 * A quarter of the wave lies between 4.5 and 7.5, so rounding and taking off 4 gives whole numbers
 * from 1 to 4.
 */
const pumps = day((step) => Math.round(wave(step * 2) / 4) - 4);
const weekdays = ["Mon", "Tue", "Wed", "Thu", "Fri", "Sat", "Sun"];

export default function Charts() {
  return (
    <>
      <KsCard>
        <Chart
          label="Air"
          unit=" °C"
          series={[
            { label: "Air", points: air, kind: "area" },
            { label: "Previous period", points: airBefore, color: Ks.palette.accent, dashed: true },
          ]}
        />
      </KsCard>
      <KsCard>
        <Chart
          label="Pressure"
          unit=" bar"
          series={[{ points: pressure, kind: "straight", color: Ks.palette.teal, band }]}
          limits={[{ value: 7, label: "High" }, { value: 3 }]}
        />
      </KsCard>
      <KsCard>
        <Chart
          label="Energy"
          unit=" Wh"
          labels={weekdays}
          series={[
            { label: "Grid", kind: "bars", points: indexed([3400, 4100, 2800, 5200, 4600, -900, 2100]) },
            { label: "Solar", kind: "bars", points: indexed([1900, 2200, null, 1400, 2600, 3900, 3100]) },
          ]}
        />
      </KsCard>
      <KsCard>
        <Chart
          label="Pumps running"
          height={100}
          series={[{ points: pumps, kind: "steps", fill: 0.2, color: Ks.palette.violet }]}
        />
      </KsCard>
    </>
  );
}
