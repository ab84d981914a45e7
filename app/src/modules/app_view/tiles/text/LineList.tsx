import { useLayoutEffect, useRef, useState, type CSSProperties, type ReactNode } from "react";
import { memo } from "@/utils/locale/memo";
import styles from "./LineList.module.css";
import { Well } from "./Scrolling";

interface Line {
  /** Grows from line to line. */
  readonly id: number;
}

interface RunProps<T> {
  lines: readonly T[];
  /** Lines are drawn again when this changes, so it should stay the same. */
  draw: (line: T) => ReactNode;
}

const runLength = 25;

const DrawnRun = <T extends Line>({ lines, draw, isNewest }: RunProps<T> & { isNewest: boolean }) => {
  // What came at the end has been laid out there: to skip it afterwards costs more than it saves.
  const [cameAtEnd] = useState(isNewest);
  const skipped = { contentVisibility: "auto", containIntrinsicBlockSize: `auto ${lines.length}lh` } as const;
  return (
    <div className={styles.run} style={cameAtEnd ? undefined : skipped}>
      {lines.map(draw)}
    </div>
  );
};

const Run = memo(
  DrawnRun,
  (before, now) =>
    before.draw === now.draw &&
    before.lines.length === now.lines.length &&
    before.lines.every((line, place) => line === now.lines[place]),
) as typeof DrawnRun;

interface Props<T> extends RunProps<T> {
  label: string;
  /** Keeps the newest line in view. */
  follows: boolean;
  /** Lines come faster than an eye can follow: the rest is drawn once people can look at it. */
  isHurried?: boolean;
  /** A screen reader says each new line. */
  isSpoken?: boolean;
  style?: CSSProperties;
  /** In place of no lines. */
  children: ReactNode;
}

/**
 * Lines that come at the end and go at the start. They stand in runs: a new line draws only the last run, and
 * of a history the engine lays out only those in view. It also holds the reader's line in place and selects
 * across all of them.
 */
export const LineList = <T extends Line>({
  lines: all,
  draw,
  label,
  follows,
  isHurried,
  isSpoken,
  style,
  children,
}: Props<T>) => {
  const well = useRef<HTMLDivElement>(null);
  const list = useRef<HTMLDivElement>(null);
  /** How many lines fill the tile. */
  const [room, setRoom] = useState(50);
  const lines = isHurried && follows ? all.slice(-room) : all;

  useLayoutEffect(() => {
    if (!follows || !well.current || !list.current) return;
    // Reports once at its start, after the layout; then whenever wrapped lines turn out higher than guessed.
    const observer = new ResizeObserver(() => {
      if (!well.current) return;
      const { clientHeight, scrollHeight } = well.current;
      well.current.scrollTo({ top: scrollHeight });
      setRoom(Math.ceil(clientHeight / Number.parseFloat(getComputedStyle(well.current).lineHeight)));
    });
    observer.observe(list.current);
    observer.observe(well.current);
    return () => observer.disconnect();
    // oxlint-disable-next-line react/exhaustive-effect-dependencies -- A full list keeps its height as lines change.
  }, [follows, all]);

  if (lines.length === 0) return <Well>{children}</Well>;
  const runs = Map.groupBy(lines, ({ id }) => Math.floor(id / runLength));
  return (
    <Well ref={well} dir="ltr" role="log" aria-live={isSpoken ? "polite" : "off"} aria-label={label}>
      <div ref={list} className={follows ? styles.following : undefined} style={style}>
        {Array.from(runs, ([place, run], order) => (
          <Run key={place} lines={run} draw={draw} isNewest={order >= runs.size - 2} />
        ))}
      </div>
    </Well>
  );
};
