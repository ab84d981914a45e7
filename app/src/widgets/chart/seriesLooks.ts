import uPlot from "uplot";
import { barPaths } from "./bars";
import type { ChartSeries } from "./chartData";

export type Paint = (color: string, opacity?: number) => string;

/** With closer points, a curve looks like straight lines, but takes longer to draw. */
const mostCurvedPoints = 300;
/** A bold line through more points than this is a smear, and slow to draw. */
const mostBoldPoints = 1000;

export const hidden: uPlot.Series = { width: 0, stroke: "transparent", points: { show: false } };

export const barsLook = (color: string, ...layout: Parameters<typeof barPaths>): uPlot.Series => ({
  ...hidden,
  fill: color,
  paths: barPaths(...layout),
});

export function lineLook(
  { kind, fill, dashed, thin, points }: ChartSeries,
  color: string,
  paint: Paint,
): uPlot.Series {
  const dense = points.length > mostCurvedPoints;
  const stroke = paint(color, dashed ? 0.55 : 1);
  const opacity = fill ?? (kind === "area" ? 0.3 : 0);
  return {
    stroke,
    width: points.length > mostBoldPoints ? 1 : dashed || thin ? 1.5 : dense ? 1.75 : 2.25,
    ...(dashed ? { dash: [4 * devicePixelRatio, 4 * devicePixelRatio] } : { cap: "round" }),
    paths:
      kind === "steps"
        ? uPlot.paths.stepped!({ align: 1 })
        : kind === "straight" || dense
          ? uPlot.paths.linear!()
          : uPlot.paths.spline!(),
    points: { show: false, size: 6, width: 0, fill: stroke, filter: lonePoints },
    ...(opacity > 0 && {
      fill: fading(paint(color, opacity), paint(color, opacity / 20)),
      fillTo: (plot) => plot.scales["y"]!.min!,
    }),
  };
}

const fading =
  (top: string, bottom: string) =>
  ({ ctx, bbox }: uPlot) => {
    const gradient = ctx.createLinearGradient(0, bbox.top, 0, bbox.top + bbox.height);
    gradient.addColorStop(0, top);
    gradient.addColorStop(1, bottom);
    return gradient;
  };

/** A reading with a gap on both sides has no line: it gets a dot. */
function lonePoints(plot: uPlot, series: number) {
  // Undefined means that only another series has a point there.
  const values = plot.data[series] as (number | null | undefined)[];
  const own = [...values.keys()].filter((index) => values[index] !== undefined);
  const empty = (at: number) => values[own[at] ?? -1] == null;
  const lone = own.filter((_, at) => !empty(at) && empty(at - 1) && empty(at + 1));
  return lone.length > 0 ? lone : null;
}
