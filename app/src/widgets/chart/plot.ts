import uPlot from "uplot";
import "uplot/dist/uPlot.min.css";
import { colorIn } from "@/config/themes/useDark";
import { valueRange } from "./axes";
import { bottomAxis, drawLimit, textIn, valueAxis } from "./axisLooks";
import { usualStep } from "./bars";
import {
  columnsOf,
  seriesColor,
  thinned,
  type ChartLimit,
  type ChartPoint,
  type ChartSeries,
} from "./chartData";
import { barsLook, hidden, lineLook, type Paint } from "./seriesLooks";

/** Everything that determines the canvas. */
export interface Drawing {
  series: readonly ChartSeries[];
  /** Dashed lines across, always in view. */
  limits?: readonly ChartLimit[] | undefined;
  /** Names along the bottom, in place of times: a point's x is then an index into them. See `indexed`. */
  labels?: readonly string[] | undefined;
  /** Ends of the time axis; else the first and the last point. */
  from?: number | undefined;
  to?: number | undefined;
  /** Ends of the value axis; else what the values need. */
  min?: number | undefined;
  max?: number | undefined;
  /** Names along the side for the values 0, 1…, in place of numbers: "Off" and "On". */
  states?: readonly string[] | undefined;
}

export type Plot = uPlot;

const dashedFirst = (a: ChartSeries, b: ChartSeries) => Number(b.dashed ?? false) - Number(a.dashed ?? false);

export function drawPlot(box: HTMLElement, drawing: Drawing, width: number, height: number): Plot {
  const { series, limits = [], labels } = drawing;
  const paint: Paint = (color, opacity) => colorIn(box, color, opacity);
  const lists = series.flatMap(({ points, band }) => (band ? [band.high, band.low, points] : [points]));
  const ends = lists.flatMap((points) =>
    columnsOf(points).xs.slice(0, 1).concat(columnsOf(points).xs.slice(-1)),
  );
  const from = drawing.from ?? (labels || ends.length === 0 ? 0 : Math.min(...ends));
  const to = drawing.to ?? (labels ? labels.length - 1 : Math.max(from, ...ends));

  const table = (points: readonly ChartPoint[]) => thinned(columnsOf(points), (to - from) / width);
  const bars = series.filter(({ kind }) => kind === "bars").toSorted(dashedFirst);
  const barTimes = [...new Set(bars.flatMap(({ points }) => table(points)[0]))].toSorted((a, b) => a - b);
  const step = labels ? 1 : (usualStep(barTimes) ?? (to > from ? (to - from) / 12 : 3_600_000));
  // The outer bars need their room, and so does a single point.
  const margin = bars.length > 0 || to <= from ? step / 2 : 0;

  const tables: uPlot.AlignedData[] = [];
  const looks: uPlot.Series[] = [{}];
  const bands: uPlot.Band[] = [];
  for (const one of series.toSorted(dashedFirst)) {
    const color = seriesColor(one, series.indexOf(one));
    if (one.band) {
      bands.push({ series: [looks.length, looks.length + 1], fill: paint(color, 0.16) });
      const edge = { ...lineLook({ ...one, fill: 0 }, color, paint), ...hidden };
      looks.push(edge, { ...edge });
      tables.push(table(one.band.high), table(one.band.low));
    }
    looks.push(
      one.kind === "bars"
        ? barsLook(paint(color, one.dashed ? 0.3 : 1), bars.indexOf(one), bars.length, step)
        : lineLook(one, color, paint),
    );
    tables.push(table(one.points));
  }

  const [low, high] = valueRange(
    [...lists.flatMap((points) => columnsOf(points).extremes), ...limits.map(({ value }) => value)],
    { min: drawing.min, max: drawing.max, fromZero: bars.length > 0 },
  );
  const text = textIn(box);
  return new uPlot(
    {
      width,
      height,
      ms: 1,
      padding: [text.size * 0.7, 4, 0, 0],
      legend: { show: false },
      cursor: { show: false },
      select: { show: false, left: 0, top: 0, width: 0, height: 0 },
      scales: {
        x: { time: !labels, range: () => [from - margin, to + margin] },
        y: { range: () => [low, high] },
      },
      axes:
        ends.length === 0
          ? [{ show: false }, { show: false }]
          : [bottomAxis(text, labels), valueAxis(text, [low, high], height, paint, drawing.states)],
      series: looks,
      bands,
      hooks: { draw: [(plot) => limits.forEach((limit) => drawLimit(plot, limit, text, paint))] },
    },
    tables.length > 0 ? uPlot.join(tables) : [[]],
    box,
  );
}
