import { useEffect, useState, type PointerEvent, type RefObject } from "react";
import { flushSync } from "react-dom";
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

/** Points of other series this many pixels from the nearest one are told with it. */
const reach = 10;
/** A finger covers what it points at: the value stays a moment after it has left. */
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

/** Lies over the plot and tells the values under the finger. Following it draws nothing on the canvas. */
export function Finger({ plot, series, valueText, xText }: Props) {
  const [shown, setShown] = useState<ReturnType<typeof pointedAt>>();
  const [lifted, setLifted] = useState(false);

  useEffect(() => {
    if (!lifted) return;
    const timer = setTimeout(() => setShown(undefined), linger);
    return () => clearTimeout(timer);
  }, [lifted]);

  const follow = ({ clientX, currentTarget }: PointerEvent) => {
    if (!plot.current) return;
    const { left, width } = currentTarget.getBoundingClientRect();
    // A dashboard may be shown larger or smaller than it is laid out.
    const pointed = pointedAt(plot.current, ((clientX - left) / width) * plot.current.width, series);
    // In this very frame: left to itself, React would show a move one frame late.
    flushSync(() => {
      setShown(pointed);
      setLifted(false);
    });
  };

  return (
    <div
      className={styles.finger}
      onPointerDown={follow}
      onPointerMove={follow}
      onPointerCancel={() => setShown(undefined)}
      onPointerLeave={({ pointerType }) => (pointerType === "mouse" ? setShown(undefined) : setLifted(true))}
    >
      {shown && (
        <>
          <i className={styles.rule} style={{ translate: shown.left }} />
          {shown.marks.map(
            ({ one, index, left, top }) =>
              one.kind !== "bars" && (
                <i
                  key={index}
                  className={styles.dot}
                  style={{ translate: `${left}px ${top}px`, background: seriesColor(one, index) }}
                />
              ),
          )}
          <div className={styles.tip} style={{ translate: tipPlace(shown.left, shown.width) }}>
            {shown.marks.map(({ one, index, value }) => (
              <p key={index} dir="auto">
                {series.length > 1 && (
                  <>
                    <Swatch color={seriesColor(one, index)} dashed={one.dashed} />
                    <span>{one.label}</span>
                  </>
                )}
                <b dir="auto">{valueText(value, one)}</b>
              </p>
            ))}
            <time dir="auto">{xText ? xText(shown.x) : momentText(shown.x, shown.span)}</time>
          </div>
        </>
      )}
    </div>
  );
}

/** Beside the rule, on the side with more room, and never outside the chart. */
const tipPlace = (left: number, width: number) =>
  `clamp(0px, ${left > width / 2 ? `${left - 10}px - 100%` : `${left + 10}px`}, ${width}px - 100%)`;
