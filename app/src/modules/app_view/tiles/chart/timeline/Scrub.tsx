/*
 * Lets people pick a moment on the bars by tapping or dragging. Pressing records where the pointer
 * went down, moving and releasing both go through one handler, and the resulting share of the
 * width places the line and gives the time for the card. The card lists the first six rows.
 */
import { useRef, useState, type PointerEvent } from "react";
import { clamp } from "@/utils/round";
import { momentText } from "@/widgets/chart/axes";
import chart from "@/widgets/chart/Chart.module.css";
import { Swatch } from "@/widgets/chart/ChartLegend";
import { bandColor, bandLabel } from "../../../math/bands";
import { noValue } from "../../../values/formats";
import styles from "./Timeline.module.css";
import { stateAt, type StateRow, type TimeWindow } from "./timelineRows";

/** In pixels. A finger that has moved further than the first drags; a tap within the second of the line removes it. */
const [slack, reach] = [6, 16];

const Moment = ({ rows, time, span }: { rows: readonly StateRow[]; time: number; span: number }) => (
  <>
    <time>{momentText(time, span)}</time>
    {[...rows.slice(0, 6).entries()].map(([place, { name, bind, bands }]) => {
      // Undefined where no state is known at that time; the swatch is then transparent and the
      // text says there is no value.
      const state = stateAt(bands, time);
      return (
        <p key={place}>
          <Swatch color={state === undefined ? "transparent" : bandColor(bind, state)} />
          <bdi>{name}</bdi>
          <b>{state === undefined ? noValue : bandLabel(bind, state)}</b>
        </p>
      );
    })}
  </>
);

/** A line across the bars that people can drag, with a card that shows the state of every row at that time. */
export const Scrub = ({ rows, start, end }: TimeWindow & { rows: readonly StateRow[] }) => {
  // A share of the width, not a time: when the window moves on, the line stays in place and the
  // card tells a later moment.
  const [share, setShare] = useState<number>();
  const press = useRef<{ x: number; isDrag: boolean }>(undefined);

  const follow = ({ type, clientX, currentTarget }: PointerEvent) => {
    // Without a press, moves are just a mouse passing over.
    if (!press.current) return;
    const { left, width } = currentTarget.getBoundingClientRect();
    const pointed = clamp((clientX - left) / width, 0, 1);
    // Once a drag, the press stays one, even if the pointer returns to where it began.
    press.current.isDrag ||= Math.abs(clientX - press.current.x) > slack;
    // A drag moves the line at once, a tap acts on release. With the line at 0.5 and a width of
    // 400, a tap at 0.53 is 12 pixels away and removes it; one at 0.6 is 40 away and moves it
    // there.
    if (press.current.isDrag) setShare(pointed);
    else if (type === "pointerup")
      setShare(share !== undefined && Math.abs(share - pointed) * width < reach ? undefined : pointed);
    // Cleared last, because the lines above still need it.
    if (type === "pointerup") press.current = undefined;
  };

  return (
    <div
      className={styles.scrub}
      style={{ "--at": `${100 * (share ?? 0)}%` } as object}
      onPointerDown={({ clientX, currentTarget, pointerId }) => {
        // Capturing the pointer keeps its moves and its release coming here when it leaves the
        // bars.
        press.current = { x: clientX, isDrag: false };
        currentTarget.setPointerCapture(pointerId);
      }}
      onPointerMove={follow}
      onPointerUp={follow}
      onPointerCancel={() => (press.current = undefined)}
    >
      {share !== undefined && (
        <>
          <i className={styles.line} />
          <div className={`${chart.tip} ${styles.moment}`} data-side={share > 0.5 ? "left" : "right"}>
            <Moment rows={rows} time={start + Math.round(share * (end - start))} span={end - start} />
          </div>
        </>
      )}
    </div>
  );
};
