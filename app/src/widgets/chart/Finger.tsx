import { useRef, type PointerEvent, type RefObject } from "react";
import { momentText } from "./axes";
import styles from "./Chart.module.css";
import { columnsOf, nearest, seriesColor, type ChartSeries } from "./chartData";
import { Swatch } from "./ChartLegend";
import type { Plot } from "./plot";

interface Props {
  plot: RefObject<Plot | null>;
  series: readonly ChartSeries[];
  valueText: (value: number, series: ChartSeries) => string;
  xText: ((x: number) => string) | undefined;
}

/** Points of other series within so many pixels of the nearest one are shown with it. */
const reach = 10;
/** In milliseconds. A finger covers what it points at, so the value stays for a moment after the finger is lifted. */
const linger = 2500;

function pointedAt(plot: Plot, offset: number, series: readonly ChartSeries[]) {
  const { min = 0, max = 0 } = plot.scales["x"]!;
  const place = (value: number, axis: "x" | "y") => plot.valToPos(value, axis, true) / devicePixelRatio;
  const wanted = Math.min(max, Math.max(min, plot.posToVal(offset * devicePixelRatio, "x", true)));
  const near = series.flatMap((one, index) => {
    const { xs, values } = columnsOf(one.points);
    const at = nearest(xs, wanted);
    const [x, value] = [xs[at], values[at]];
    if (x === undefined || value == null || x < min || x > max) return [];
    return { one, index, x, value, left: place(x, "x"), top: place(value, "y") };
  });
  const [first] = near.toSorted((a, b) => Math.abs(a.x - wanted) - Math.abs(b.x - wanted));
  if (!first) return undefined;
  const marks = near.filter(({ left }) => Math.abs(left - first.left) <= reach);
  return { x: first.x, left: first.left, width: plot.width, span: max - min, marks };
}

/**
 * Covers the plot and shows the values under the finger. A move writes directly into existing elements: it doesn't
 * redraw the canvas, and rendering through React would take twice as long.
 */
export function Finger({ plot, series, valueText, xText }: Props) {
  const fading = useRef<ReturnType<typeof setTimeout>>(undefined);

  const follow = ({ clientX, currentTarget: layer }: PointerEvent<HTMLElement>) => {
    if (!plot.current) return;
    clearTimeout(fading.current);
    const { left, width } = layer.getBoundingClientRect();
    // A dashboard may be shown larger or smaller than it is laid out.
    const shown = pointedAt(plot.current, ((clientX - left) / width) * plot.current.width, series);
    layer.toggleAttribute("data-shown", shown !== undefined);
    if (!shown) return;
    const [rule, ...dots] = layer.children as Iterable<HTMLElement>;
    const tip = dots.pop()!;
    rule!.style.translate = `${shown.left}px`;
    tip.style.translate = tipPlace(shown.left, shown.width);
    write(tip, xText ? xText(shown.x) : momentText(shown.x, shown.span));
    for (const [index, dot] of dots.entries()) {
      const mark = shown.marks.find((mark) => mark.index === index);
      const row = tip.children[index] as HTMLElement;
      row.hidden = !mark;
      dot.hidden = !mark || mark.one.kind === "bars";
      if (!mark) continue;
      dot.style.translate = `${mark.left}px ${mark.top}px`;
      write(row, valueText(mark.value, mark.one));
    }
  };

  const leave = ({ type, pointerType, currentTarget: layer }: PointerEvent<HTMLElement>) => {
    const lifted = type === "pointerleave" && pointerType !== "mouse";
    clearTimeout(fading.current);
    if (lifted) fading.current = setTimeout(() => layer.removeAttribute("data-shown"), linger);
    else layer.removeAttribute("data-shown");
  };

  const colors = series.map(seriesColor);
  return (
    <div
      className={styles.finger}
      onPointerDown={follow}
      onPointerMove={follow}
      onPointerCancel={leave}
      onPointerLeave={leave}
    >
      <i className={styles.rule} />
      {[...series.keys()].map((index) => (
        <i key={index} className={styles.dot} style={{ background: colors[index] }} />
      ))}
      <div className={styles.tip}>
        {[...series.keys()].map((index) => (
          <p key={index}>
            {series.length > 1 && (
              <>
                <Swatch color={colors[index]!} dashed={series[index]!.dashed} />
                <span>{series[index]!.label}</span>
              </>
            )}
            <b />
          </p>
        ))}
        <time />
      </div>
    </div>
  );
}

/** Writes into the last element of `holder`. Changing a text node costs less than replacing it. */
function write(holder: Element, text: string) {
  const element = holder.lastElementChild!;
  if (element.firstChild) element.firstChild.nodeValue = text;
  else element.append(text);
}

/** Beside the rule, on the side with more room, and never outside the chart. */
const tipPlace = (left: number, width: number) =>
  `clamp(0px, ${left > width / 2 ? `${left - 10}px - 100%` : `${left + 10}px`}, ${width}px - 100%)`;
