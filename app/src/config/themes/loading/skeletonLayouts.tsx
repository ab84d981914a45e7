/*
 * Draws the placeholder shapes that stand in for content of each kind while it loads.
 * KsSkeletonPage picks a layout by kind and hands it a count and columns, which may be undefined,
 * so the defaults sit in the layouts. These repeat their rows, cards or fields through one helper
 * and take line widths in turn from fixed tables, so a placeholder has the same widths on every
 * render. The detail layout ends with the same rows that the list shows.
 */
import type { ReactNode } from "react";
import { KsSkeleton } from "./KsSkeleton";
import styles from "./KsSkeletonPage.module.css";

export type KsSkeletonKind = "list" | "grid" | "detail" | "form" | "chart";

/**
 * Both keys are required but may be undefined, and a default in destructuring applies just then. A
 * count of 0 is therefore kept and draws no repeated parts.
 */
interface Layout {
  count: number | undefined;
  columns: number | undefined;
}

/**
 * The index serves the callers as React key and picks the width, so the order of what is drawn
 * must stay fixed.
 */
const times = (count: number, draw: (index: number) => ReactNode) =>
  Array.from({ length: count }, (_, i) => draw(i));

/** Uneven widths, in turn, so that lines look like text. */
const uneven = (widths: readonly number[], index: number) => widths[index % widths.length] ?? 0.5;

/**
 * Shares of the available width. The tables are read in a circle: the seventh row has index 6, and
 * 6 % 6 = 0 gives 0.62 again.
 */
const titles = [0.62, 0.48, 0.7, 0.55, 0.66, 0.5];
const stats = [0.64, 0.52, 0.7, 0.58];
const labels = [0.3, 0.38, 0.26, 0.34];
const captions = [0.5, 0.42, 0.56, 0.46];
/**
 * Shares of 150 pixels, the height of a full bar: 0.42 gives 63 and 0.9 gives 135. Each share is
 * also the React key of its bar, so no value may occur twice.
 */
const bars = [0.42, 0.66, 0.5, 0.82, 0.58, 0.9, 0.48, 0.74, 0.62, 0.86, 0.55, 0.7];

const Line = ({ share, height }: { share: number; height: number }) => (
  <KsSkeleton width={`${share * 100}%`} height={height} />
);

const Card = ({ children, gap, padding = 12 }: { children: ReactNode; gap: number; padding?: number }) => (
  <div className={styles.card} style={{ gap, padding }}>
    {children}
  </div>
);

const Heading = ({ width }: { width: number }) => (
  <div className={styles.heading}>
    <KsSkeleton width={width} height={12} />
  </div>
);

/**
 * The count is in lines of the grid, not in cards: 6 with 2 columns draws 12 cards, so the last
 * line is full too.
 */
const Rows = ({ count, columns = 1 }: { count: number; columns?: number | undefined }) => (
  <div className={styles.list} style={{ gridTemplateColumns: `repeat(${columns}, 1fr)` }}>
    {times(count * columns, (index) => (
      <div key={index} className={`${styles.card} ${styles.listed}`}>
        <div className={styles.row} style={{ gap: 14 }}>
          <KsSkeleton width={40} height={40} radius={14} />
          <div className={styles.lines}>
            <Line share={uneven(titles, index)} height={13} />
            <Line share={0.34} height={10} />
          </div>
        </div>
      </div>
    ))}
  </div>
);

const List = ({ count = 6, columns }: Layout) => <Rows count={count} columns={columns} />;

/**
 * Two cards for each count, so the default of 3 draws 6. The added 0.1 makes the widest title 0.8
 * of its card.
 */
const Grid = ({ count = 3 }: Layout) => (
  <div className={styles.pairs}>
    {times(count * 2, (index) => (
      <Card key={index} gap={12}>
        <KsSkeleton height={92} radius={14} />
        <div className={styles.lines}>
          <Line share={uneven(titles, index) + 0.1} height={13} />
          <Line share={0.4} height={10} />
        </div>
      </Card>
    ))}
  </div>
);

/**
 * The count applies to the rows at the end; the four cards above them are fixed.
 */
const Detail = ({ count = 2 }: Layout) => (
  <div>
    <Card gap={16} padding={16}>
      <div className={styles.row} style={{ gap: 14 }}>
        <KsSkeleton width={48} height={48} radius={24} />
        <div className={styles.lines} style={{ gap: 9 }}>
          <Line share={0.6} height={16} />
          <Line share={0.36} height={11} />
        </div>
      </div>
      <div className={styles.pills}>
        {[76, 64, 88].map((width) => (
          <KsSkeleton key={width} width={width} height={26} radius={999} />
        ))}
      </div>
    </Card>
    <Heading width={110} />
    <div className={styles.pairs}>
      {times(4, (index) => (
        <Card key={index} gap={12} padding={14}>
          <KsSkeleton width={32} height={32} />
          <div className={styles.lines} style={{ gap: 7 }}>
            <Line share={uneven(stats, index)} height={13} />
            <Line share={0.36} height={10} />
          </div>
        </Card>
      ))}
    </div>
    <Heading width={90} />
    <Rows count={count} />
  </div>
);

const Form = ({ count = 4 }: Layout) => (
  <Card gap={18} padding={16}>
    <Line share={0.42} height={15} />
    <div className={styles.fields}>
      {times(count, (index) => (
        <div key={index} className={styles.lines}>
          <Line share={uneven(labels, index)} height={11} />
          <KsSkeleton height={52} radius={16} />
        </div>
      ))}
    </div>
    <KsSkeleton height={48} radius={12} />
  </Card>
);

const Chart = ({ count = 2 }: Layout) => (
  <div className={styles.rows}>
    <Card gap={10} padding={16}>
      <Line share={0.4} height={12} />
      <KsSkeleton width={110} height={26} />
      <div className={styles.bars}>
        {bars.map((share) => (
          <KsSkeleton key={share} height={150 * share} radius={6} />
        ))}
      </div>
    </Card>
    <div className={styles.pairs}>
      {times(count * 2, (index) => (
        <Card key={index} gap={10} padding={14}>
          <Line share={uneven(captions, index)} height={10} />
          <Line share={0.66} height={18} />
        </Card>
      ))}
    </div>
  </div>
);

/**
 * The keys must cover KsSkeletonKind, since KsSkeletonPage looks up its layout here by kind.
 */
export const layouts = { list: List, grid: Grid, detail: Detail, form: Form, chart: Chart };
