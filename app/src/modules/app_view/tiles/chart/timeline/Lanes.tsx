/*
 * Lays out names, bars and times for the timeline views, which supply the bars through barOf and
 * may lay something over them as children. Styles learn the number of rows from a custom property.
 */
import { Fragment, type ReactNode } from "react";
import { momentText } from "@/widgets/chart/axes";
import styles from "./Timeline.module.css";
import type { StateRow, TimeWindow } from "./timelineRows";

interface Props extends TimeWindow {
  rows: readonly StateRow[];
  /**
   * Its result directly follows the row's name, without a wrapper.
   */
  barOf: (row: StateRow, place: number) => ReactNode;
  /**
   * Adds a third time halfway between start and end.
   */
  withMiddle?: boolean;
  /** Lies over all bars. */
  children?: ReactNode;
}

/** A named bar for each row, and the times of the window below them. */
export const Lanes = ({ rows, barOf, start, end, withMiddle, children }: Props) => (
  <div className={styles.lanes} style={{ "--rows": rows.length } as object} tabIndex={-1}>
    {[...rows.entries()].map(([place, row]) => (
      <Fragment key={place}>
        <bdi className={styles.name}>{row.name}</bdi>
        {barOf(row, place)}
      </Fragment>
    ))}
    <p className={styles.times}>
      {(withMiddle ? [start, Math.trunc((start + end) / 2), end] : [start, end]).map((time) => (
        <bdi key={time}>{momentText(time, end - start)}</bdi>
      ))}
    </p>
    {children}
  </div>
);
