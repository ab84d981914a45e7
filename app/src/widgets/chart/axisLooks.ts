/*
 * Turns the text style of a chart's box into uPlot axes, and draws limit lines onto the canvas.
 * textIn comes first: the other functions take its result to measure labels, reserve room for them
 * and match their font. Two units meet here: text is measured in CSS pixels, while bbox and the
 * positions from valToPos are in canvas pixels, so devicePixelRatio converts between them.
 */
import type uPlot from "uplot";
import { multiplesWithin, niceStep, tickText, timeTickText } from "./axes";
import type { ChartLimit } from "./chartData";
import type { Paint } from "./seriesLooks";

const ruler = new OffscreenCanvas(1, 1).getContext("2d")!;

/** The canvas runs left to right; an Arabic date on it keeps its own order. */
const isolated = (text: string) => `\u2068${text}\u2069`;

/** The small text of a chart, as the styles of its box have it now. */
export function textIn(box: HTMLElement) {
  const { fontSize, fontFamily, color } = getComputedStyle(box);
  const size = Math.round(Number.parseFloat(fontSize));
  const font = `${size}px ${fontFamily}`;
  const widest = (texts: readonly string[]) => {
    // All charts share the ruler, so the font is set again before each measurement.
    ruler.font = font;
    return texts.reduce((most, text) => Math.max(most, ruler.measureText(text).width), 0);
  };
  return { size, fontFamily, widest, look: { font, stroke: color, ticks: { show: false } } };
}

type Text = ReturnType<typeof textIn>;

export function valueAxis(
  text: Text,
  [low, high]: readonly [number, number],
  height: number,
  paint: Paint,
  states?: readonly string[],
): uPlot.Axis {
  // One part per 3.2 text heights, but 2 to 5 of them. With a height of 180 and text of 12 that is
  // 4, so a range from 0 to 10 gets steps of 2.5.
  const step = niceStep(high - low, Math.max(2, Math.min(5, Math.floor(height / text.size / 3.2))));
  // States are named by their index, so each gets a tick at 0, 1, 2 and so on.
  const ticks = states?.map((_, value) => value) ?? multiplesWithin(low, high, step);
  const names = states?.map(isolated) ?? ticks.map((tick) => tickText(tick, step));
  return {
    ...text.look,
    gap: 6,
    size: Math.ceil(text.widest(names)) + 8,
    splits: () => ticks,
    values: () => names,
    grid: { stroke: paint("var(--ks-hairline)"), width: 1 },
  };
}

export function bottomAxis(text: Text, labels: readonly string[] | undefined): uPlot.Axis {
  // Without labels, a time with two-digit hours serves as the sample for the width.
  const room =
    text.widest(labels ?? [timeTickText(new Date(2000, 11, 28, 22, 30).getTime(), 60_000)]) + text.size * 1.5;
  // Parts of a day have the same name, which is shown once.
  const alike = labels ? Math.round(labels.length / new Set(labels).size) || 1 : 1;
  // Rounds up to whole groups of like names. For 168 labels with 7 names, `alike` is 24; if 50
  // pixels are needed for each and 400 are there, 21 / 24 rounds up to 1, so every 24th label is
  // shown.
  const every = (plot: uPlot) =>
    Math.ceil((labels!.length * room * devicePixelRatio) / plot.bbox.width / alike) * alike;
  return {
    ...text.look,
    gap: 6,
    size: text.size + 9,
    space: labels ? 1e-3 : room + text.size,
    grid: { show: false },
    ...(labels && { splits: (plot) => multiplesWithin(0, labels.length - 1, Math.max(1, every(plot))) }),
    values: (plot, ticks, _axis, _space, step) =>
      ticks.map((tick) => {
        const name = labels ? (labels[tick] ?? "") : timeTickText(tick, step);
        const [middle, half] = [plot.valToPos(tick, "x", true) / devicePixelRatio, text.widest([name]) / 2];
        // Rather none than one that the edge cuts off.
        return middle - half < 0 || middle + half > plot.width ? null : isolated(name);
      }),
  };
}

export function drawLimit(
  plot: uPlot,
  { value, color = "var(--ks-danger)", label }: ChartLimit,
  text: Text,
  paint: Paint,
) {
  const { ctx, bbox } = plot;
  const pixel = devicePixelRatio;
  const y = Math.round(plot.valToPos(value, "y", true)) + (pixel % 2) / 2;
  // A limit outside the visible range is left out, with one pixel of tolerance for rounding.
  if (y < bbox.top - pixel || y > bbox.top + bbox.height + pixel) return;
  ctx.save();
  ctx.strokeStyle = paint(color, 0.8);
  ctx.lineWidth = pixel;
  ctx.lineCap = "butt";
  ctx.setLineDash([5 * pixel, 4 * pixel]);
  ctx.stroke(new Path2D(`M${bbox.left} ${y}h${bbox.width}`));
  if (label) {
    ctx.font = `${text.size * pixel}px ${text.fontFamily}`;
    ctx.fillStyle = text.look.stroke;
    ctx.textAlign = "right";
    ctx.textBaseline = "bottom";
    ctx.fillText(isolated(label), bbox.left + bbox.width, y - 2 * pixel);
  }
  // Undoes the dashes, colours and text alignment, which would otherwise affect whatever is drawn
  // next.
  ctx.restore();
}
