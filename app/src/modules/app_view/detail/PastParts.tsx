/*
 * Shared pieces of the history views: a loading frame, an empty state, a note for shortened data
 * and a list of values that grows on demand. The list keeps its own count and cuts from the end of
 * the points it is given, so callers must pass them oldest first.
 */
import { useState, type ReactNode } from "react";
import NoteIcon from "~icons/material-symbols/info-outline-rounded";
import NothingIcon from "~icons/material-symbols/show-chart-rounded";
import { KsButton, KsCard, KsGroup, KsNote, KsSkeleton, KsValueRow } from "@/config/themes";
import type { Load } from "@/core/data/Load";
import { S } from "@/generated/S";
import { numberText } from "@/utils/format";
import { Loaded } from "@/widgets/page/Loaded";
import type { AppPoint } from "../math/series";
import { mostReadings } from "./usePast";
import styles from "./WidgetDetailPage.module.css";

/**
 * Gives number and state histories the same skeleton and failure title; `children` receives the
 * loaded past.
 */
export const LoadedPast = <T,>({ load, children }: { load: Load<T>; children: (past: T) => ReactNode }) => (
  <Loaded
    small
    load={load}
    failedTitle={S.avHistoryFailed}
    skeleton={<KsSkeleton height={380} radius={22} />}
  >
    {children}
  </Loaded>
);

export const NoReadings = () => (
  <KsCard>
    <p className={styles.nothing}>
      <NothingIcon />
      {S.avNoReadings}
    </p>
  </KsCard>
);

/**
 * Names the same constant that `usePast` exports, so the number in the text follows it.
 */
export const CutNote = () => <KsNote icon={NoteIcon} text={S.avNewestOnly(numberText(mostReadings))} />;

interface Props<Value> {
  /** False under a heading that names them already. */
  titled?: boolean;
  /** Oldest first. */
  points: readonly AppPoint<Value>[];
  timeText: (ts: number) => string;
  valueText: (value: Value) => string;
}

/**
 * The list shows 5 rows, then 30, then 55.
 */
const [atFirst, more] = [5, 25];

/** The newest first, a few at a time. */
export const ReadingList = <Value,>({ titled = true, points, timeText, valueText }: Props<Value>) => {
  // Lives as long as the list is mounted. A caller that wants it back at the start for new data
  // has to change the list's `key`. Rows are keyed by timestamp, so no two points may share one.
  const [count, setCount] = useState(atFirst);
  return (
    <KsGroup title={titled ? S.avReadings : undefined}>
      {points
        .slice(-count)
        .toReversed()
        .map(([ts, value]) => (
          <KsValueRow key={ts} label={timeText(ts)} value={valueText(value)} />
        ))}
      {points.length > count && <ShowMore onClick={() => setCount(count + more)} />}
    </KsGroup>
  );
};

/**
 * Also used for links that lead to another page, so it knows nothing of counts.
 */
export const ShowMore = ({ onClick }: { onClick: () => void }) => (
  <div className={styles.more}>
    <KsButton look="text" onClick={onClick}>
      {S.avShowMore}
    </KsButton>
  </div>
);
