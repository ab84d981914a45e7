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
  /** Pass the same function each time, because a new one renders all lines again. */
  draw: (line: T) => ReactNode;
}

const runLength = 25;

const DrawnRun = <T extends Line>({ lines, draw, isNewest }: RunProps<T> & { isNewest: boolean }) => {
  // The newest lines have been laid out at the end already: skipping them afterwards would cost more than it saves.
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
  /** Lines come too fast to read: only those that fill the tile are rendered, until people can look at the rest. */
  isHurried?: boolean;
  /** A screen reader says each new line. */
  isSpoken?: boolean;
  style?: CSSProperties;
  /** Shown if there are no lines. */
  children: ReactNode;
}

/**
 * Lines that are added at the end and removed at the start. They are grouped in runs: a new line renders only the
 * last run, and the engine lays out only the runs in view. It also keeps the reader's position, and people can
 * select text across all runs.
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
