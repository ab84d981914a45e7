import type uPlot from "uplot";

/** The usual distance between neighbours: one pair of readings close together doesn't make all bars thin. */
export function usualStep(xs: ArrayLike<number>): number | undefined {
  const steps = Array.from({ length: xs.length - 1 }, (_, index) => xs[index + 1]! - xs[index]!);
  return steps.filter(Boolean).toSorted((a, b) => a - b)[steps.filter(Boolean).length >> 2];
}

/** Bars that start at zero. This is series number `place` of `count` series, side by side in each `step`. */
export const barPaths =
  (place: number, count: number, step: number): uPlot.Series.PathBuilder =>
  (plot, series) => {
    const pixel = devicePixelRatio;
    const room = plot.valToPos(step, "x", true) - plot.valToPos(0, "x", true);
    const width = Math.max(pixel, Math.min(38 * pixel, (room * 0.72) / count));
    const gap = count > 1 && width > 3 * pixel ? pixel : 0;
    const radius = width > 4 * pixel ? Math.min(width / 3, 6 * pixel) : 0;
    const ground = plot.valToPos(0, "y", true);
    const fill = new Path2D();
    for (let index = 0; index < plot.data[0].length; index++) {
      const value = plot.data[series]![index];
      if (value == null) continue;
      const left = plot.valToPos(plot.data[0][index]!, "x", true) + (place - count / 2) * width;
      const top = plot.valToPos(value, "y", true);
      // With a height below zero the corners turn over too: the round ones stay at the free end.
      fill.roundRect(left + gap / 2, top, width - gap, ground - top, [radius, radius, 0, 0]);
    }
    return { fill, stroke: null };
  };
