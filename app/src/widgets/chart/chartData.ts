/** A time in milliseconds, or an index into the chart's `labels`, and its value. Null breaks the line. */
export type ChartPoint = readonly [x: number, value: number | null | undefined];

export interface ChartSeries {
  /** In any order. */
  points: readonly ChartPoint[];
  /** Names it in the legend and under the finger when there are several. */
  label?: string | undefined;
  /** Any CSS colour; else the next of `chartColors`. */
  color?: string | undefined;
  /** A curved line unless given. Steps hold each value until the next; an area is a line with a fill. */
  kind?: "line" | "straight" | "steps" | "area" | "bars" | undefined;
  /** Opacity of the fill under a line, where it is highest. */
  fill?: number | undefined;
  /** Faint, dashed and behind the others: the period before, a forecast. */
  dashed?: boolean | undefined;
  /** A finer line, for a part of what the main line shows. */
  thin?: boolean | undefined;
  /** Shaded around the line. */
  band?: { low: readonly ChartPoint[]; high: readonly ChartPoint[] } | undefined;
}

export interface ChartLimit {
  value: number;
  /** Red unless given. */
  color?: string | undefined;
  label?: string | undefined;
}

export const chartColors = ["#4a6cff", "#18c8c8", "#7c5cff", "#7bd948", "#ff7a9c", "#38bdf8"] as const;

export const seriesColor = (series: ChartSeries, index: number): string =>
  series.color ?? chartColors[index % chartColors.length]!;

/** Points for a chart with `labels`: one value for each label. */
export const indexed = (values: readonly ChartPoint[1][]): ChartPoint[] =>
  values.map((value, index) => [index, value]);

/** Points in rising order, as they are drawn and searched. */
interface Columns {
  xs: number[];
  values: (number | null)[];
  /** The lowest, the highest and the last value; empty without any. */
  extremes: number[];
}

const known = new WeakMap<readonly ChartPoint[], Columns>();

export function columnsOf(points: readonly ChartPoint[]): Columns {
  const columns = known.get(points) ?? readColumns(points);
  known.set(points, columns);
  return columns;
}

// One plain loop: this runs over 100,000 points before the first picture.
function readColumns(points: readonly ChartPoint[]): Columns {
  const xs: number[] = [];
  const values: (number | null)[] = [];
  xs.length = values.length = points.length;
  let [low, high, last] = [Infinity, -Infinity, Number.NaN];
  const newestFirst = points.length > 1 && points[0]![0] > points.at(-1)![0];
  for (let index = 0; index < points.length; index++) {
    const point = points[newestFirst ? points.length - 1 - index : index]!;
    const x = point[0];
    if (!Number.isFinite(x) || x < (xs[index - 1] ?? x))
      return readColumns(points.filter(([x]) => Number.isFinite(x)).toSorted((a, b) => a[0] - b[0]));
    const value = Number.isFinite(point[1]) ? point[1]! : null;
    xs[index] = x;
    values[index] = value;
    if (value === null) continue;
    if (value < low) low = value;
    if (value > high) high = value;
    last = value;
  }
  return { xs, values, extremes: Number.isNaN(last) ? [] : [low, high, last] };
}

/** Index of the entry in the ascending `xs` that is nearest to `x`; -1 if there is none. */
export function nearest(xs: readonly number[], x: number): number {
  let [low, high] = [0, xs.length - 1];
  while (high - low > 1) {
    const middle = (low + high) >> 1;
    if (xs[middle]! < x) low = middle;
    else high = middle;
  }
  return high > 0 && x - xs[low]! <= xs[high]! - x ? low : high;
}

/**
 * The first, lowest, highest and last point of each stretch of this `width`, and a gap where it has one.
 * With a stretch for each pixel this draws the same picture as all points, peaks included.
 */
export function thinned({ xs, values }: Columns, width: number): [number[], (number | null)[]] {
  const kept: number[] = [];
  for (let first = 0, next = 0; first < xs.length; first = next) {
    let [low, high, gap, lowest, highest] = [first, first, first, Infinity, -Infinity];
    const end = xs[first]! + width;
    do {
      const value = values[next];
      if (value == null) gap = next;
      else {
        if (value < lowest) [low, lowest] = [next, value];
        if (value > highest) [high, highest] = [next, value];
      }
    } while (++next < xs.length && xs[next]! < end);
    if (next - first === 1) kept.push(first);
    else kept.push(...new Set([first, low, high, gap, next - 1].toSorted((a, b) => a - b)));
  }
  return [kept.map((index) => xs[index]!), kept.map((index) => values[index] ?? null)];
}
