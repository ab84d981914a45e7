/*
 * Draws the ring, the label in its hole and the legend from series and values that match by
 * position. A touch is turned into coordinates around the middle, sliceAt turns those into an
 * index, and that index marks the slice and its legend entry. The only state is the index.
 */
import { useState, type PointerEvent } from "react";
import { Ks } from "@/config/themes";
import { Swatch } from "@/widgets/chart/ChartLegend";
import type { AppWidget } from "../../../design/AppWidget";
import { fmtMetric } from "../../../values/formats";
import type { AppSeries } from "../chartSeries";
import styles from "./PieView.module.css";
import { sliceAt, slicesOf } from "./ring";

interface Props {
  widget: AppWidget;
  series: readonly AppSeries[];
  /** One for each series, none below zero. An unknown value isn't 0, and has no slice. */
  values: readonly (number | undefined)[];
}

/** A ring with a slice for each series. The one that is touched grows, and stands in the hole with its value. */
export const PieView = ({ widget, series, values: known }: Props) => {
  // An index into the series, with -1 for none. A touch in the hole or outside the ring sets -1
  // again, and series[-1] is undefined, so nothing is chosen.
  const [picked, setPicked] = useState(-1);
  const chosen = series[picked];
  // Unknown values count as 0 for the geometry only; the texts are made from the values as they
  // came.
  const values = known.map((value = 0) => value);
  const texts = known.map((value) => fmtMetric(widget, value));
  // In turns, and only between slices: a single one closes the ring. Each slice gives up the gap
  // but never more than half its share, so one of 0.004 is drawn 0.002 long instead of getting a
  // negative length.
  const gap = values.filter(Boolean).length > 1 ? 0.005 : 0;

  const pick = ({ currentTarget, clientX, clientY }: PointerEvent) => {
    const { left, top, width, height } = currentTarget.getBoundingClientRect();
    // Maps the box to -1 to 1 in both directions, with y growing downwards as sliceAt expects. In
    // a box 200 wide, a touch at 150 gives x = 0.5.
    setPicked(sliceAt(values, (2 * (clientX - left)) / width - 1, (2 * (clientY - top)) / height - 1));
  };

  return (
    <div className={styles.pie} data-picked={chosen ? true : undefined}>
      <div className={styles.room}>
        <div className={styles.ring} onPointerUp={pick}>
          <svg viewBox="-50 -50 100 100">
            {[...slicesOf(values).entries()].map(([place, { from, share }]) => (
              <circle
                key={place}
                r={38}
                pathLength={1}
                data-chosen={place === picked || undefined}
                stroke={series[place]?.color}
                strokeDasharray={`${Math.max(share - gap, share / 2)} 1`}
                strokeDashoffset={-from - gap / 2}
              />
            ))}
          </svg>
          {chosen && (
            <p className={styles.hole} style={{ "--letters": texts[picked]?.length } as object}>
              <bdi>{chosen.label}</bdi>
              <b style={{ color: Ks.ink(chosen.color) }}>{texts[picked]}</b>
            </p>
          )}
        </div>
      </div>
      {series.length > 1 && (
        <div className={styles.legend}>
          {[...series.entries()].map(([place, { color, label }]) => (
            <p key={place} data-chosen={place === picked || undefined}>
              <Swatch color={color} />
              <bdi>{label}</bdi>
              <b>{texts[place]}</b>
            </p>
          ))}
        </div>
      )}
    </div>
  );
};
