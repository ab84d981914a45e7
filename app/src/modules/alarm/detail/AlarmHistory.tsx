/*
 * Shows the history of an alarm with the newest entry on top, and a field for a note for those who
 * may comment. The history arrives whole, the oldest first; the list renders only its tail, and
 * asking for more lengthens that tail without a call to the backend. Each entry takes its icon
 * from its kind and its sentence from `alarmLine`.
 */
import { useState } from "react";
import OrderIcon from "~icons/material-symbols/assignment-outline-rounded";
import EscalatedIcon from "~icons/material-symbols/campaign-outline-rounded";
import CommentIcon from "~icons/material-symbols/chat-bubble-outline-rounded";
import OtherIcon from "~icons/material-symbols/circle-outline";
import ClearedIcon from "~icons/material-symbols/done-all-rounded";
import AckedIcon from "~icons/material-symbols/done-rounded";
import SystemIcon from "~icons/material-symbols/info-outline-rounded";
import RaisedIcon from "~icons/material-symbols/notifications-active-outline-rounded";
import ShelvedIcon from "~icons/material-symbols/notifications-paused-outline-rounded";
import AssignedIcon from "~icons/material-symbols/person-outline-rounded";
import NotifiedIcon from "~icons/material-symbols/send-outline-rounded";
import SeverityIcon from "~icons/material-symbols/trending-up-rounded";
import { KsNote, KsSectionHeader, KsTimeline, KsTimelineRow } from "@/config/themes";
import type { Load } from "@/core/data/Load";
import { useCanFeature } from "@/core/navigation/access";
import { S } from "@/generated/S";
import { Loaded } from "@/widgets/page/Loaded";
import { MorePages } from "@/widgets/page/MorePages";
import { useTimeText } from "@/utils/useNow";
import { alarmLine } from "../alarmLine";
import type { AlarmTimeline, TimelineItem } from "../AlarmTimeline";
import { alarmWhen } from "../alarmWording";
import styles from "./AlarmHistory.module.css";
import { NoteField } from "./NoteField";
import { whyNotLoaded, type Work } from "./useAlarm";

/**
 * By the `kind` of an item. A kind that is not here, or an item without one, gets `OtherIcon`, so
 * a new kind in the backend breaks nothing. An alarm back from the shelf has the bell of a raised
 * one.
 */
const icons = new Map([
  ["raised", RaisedIcon],
  ["severity", SeverityIcon],
  ["acked", AckedIcon],
  ["cleared", ClearedIcon],
  ["assigned", AssignedIcon],
  ["comment", CommentIcon],
  ["system", SystemIcon],
  ["escalated", EscalatedIcon],
  ["notified", NotifiedIcon],
  ["shelved", ShelvedIcon],
  ["unshelved", RaisedIcon],
  ["work_order", OrderIcon],
]);

/** How many are rendered at once. An alarm that people discuss at length has thousands. */
const pageLength = 50;

interface Props {
  alarmId: string;
  /**
   * Its items must be the oldest first: the tail is taken by position, not by time.
   */
  timeline: Load<AlarmTimeline>;
  /**
   * Goes to the note field, which is disabled while another call about the alarm runs.
   */
  work: Work;
}

/** What has happened to an alarm, the newest first, under the field for a note. */
export const AlarmHistory = ({ alarmId, timeline, work }: Props) => {
  const can = useCanFeature();
  // Kept here and not inside `Loaded`, so it outlasts whatever that shows in place of the list.
  const [pagesRead, setPagesRead] = useState(1);
  // May exceed the history. Of 120 items, the pages show 50, then 100, then all 120, since
  // `slice(-150)` takes what there is and 120 > 150 ends the paging. A new item moves the window,
  // so the oldest one shown drops out until more is asked for.
  const length = pagesRead * pageLength;
  // The head of the page already says how old the data is.
  const items = { ...timeline, data: timeline.data?.items, lastKnown: undefined };
  return (
    <section className={styles.history}>
      <KsSectionHeader title={S.alHistory} />
      {can("alarm.comment") && <NoteField alarmId={alarmId} work={work} />}
      <Loaded small load={items} why={whyNotLoaded} empty={<KsNote text={S.alNothingYet} />}>
        {(all) => (
          <>
            <KsTimeline>
              {all
                .slice(-length)
                .toReversed()
                .map((item) => (
                  <Entry key={item.place} item={item} />
                ))}
            </KsTimeline>
            <MorePages
              pages={{
                pagesRead,
                hasMore: all.length > length,
                isLoadingMore: false,
                moreError: undefined,
                // Nothing is fetched, which is why the loading flag and the error above are
                // constants.
                loadMore: () => setPagesRead(pagesRead + 1),
              }}
            />
          </>
        )}
      </Loaded>
    </section>
  );
};

/**
 * A component of its own because `useTimeText` is a hook and can't be called in a loop over a list
 * that grows. Without an author the subtitle is the time alone, with no dot before it. Notes by
 * people stand out in the accent colour.
 */
const Entry = ({ item: { kind, say, text, author, at } }: { item: TimelineItem }) => (
  <KsTimelineRow
    icon={icons.get(kind) ?? OtherIcon}
    color={kind === "comment" ? "var(--ks-accent)" : "var(--ks-text-lo)"}
    title={<bdi className={kind === "comment" ? styles.note : styles.event}>{alarmLine(say, text)}</bdi>}
    subtitle={[author, useTimeText((now) => alarmWhen(at, now))].filter(Boolean).join(" · ")}
  />
);
