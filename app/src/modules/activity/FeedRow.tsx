/*
 * Draws the rows of the timeline: `FeedRow` for a single event and `FoldedRow` for a run of
 * repeats. Both take their sentence from `feedLine` and their colour from the event's tone. They
 * differ in what a tap does: a single event opens the page of its alarm, automation or device,
 * while a folded run calls back to be unfolded.
 */
import AutomationIcon from "~icons/material-symbols/auto-mode-rounded";
import UnfoldIcon from "~icons/material-symbols/expand-more-rounded";
import RepeatIcon from "~icons/material-symbols/repeat-rounded";
import { Ks, KsParts, KsStatusPill, KsTimelineRow } from "@/config/themes";
import { S } from "@/generated/S";
import { kindIcon, toneColor } from "@/modules/device/statusWords";
import { dateText } from "@/utils/format";
import { memo } from "@/utils/locale/memo";
import type { FeedItem } from "./FeedItem";
import styles from "./FeedRow.module.css";
import { feedDetailLine, feedLine } from "./feedWording";
import type { FeedEntry } from "./foldRepeats";
import { showRunHistory } from "@/modules/automation/runs/showRunHistory";
import { navigateTo } from "@/utils/appRouter";
import { pathTo } from "@/utils/paths";

/** Opens the page of what an event is about; undefined if there is none. */
const openerOf = ({ id, alarmId, automationId, deviceId }: FeedItem): (() => void) | undefined => {
  // The order matters, as an event can carry several ids: one with both an alarm and a device
  // opens the alarm.
  if (alarmId) return () => navigateTo(pathTo("/alarms/alarmDetails/:id", { id: alarmId }));
  // The id "run:42" opens the history at run "42"; any other form gives undefined, and the history
  // opens without a chosen run.
  if (automationId) return () => void showRunHistory(automationId, { openRunId: /^run:(.+)/s.exec(id)?.[1] });
  if (deviceId) return () => navigateTo(pathTo("/devices/device/:id/control", { id: deviceId }));
  return undefined;
};

/** Memoised: a feed grows long, and older events are added while people scroll. */
export const FeedRow = memo(({ item }: { item: FeedItem }) => {
  const { kind, tone, failed, deviceName, actor, at } = item;
  const detail = feedDetailLine(item);
  const open = openerOf(item);
  // Muted wins over failed, so a muted event isn't red even if it failed. Undefined sets no colour
  // of its own.
  const color = tone === "muted" ? "var(--ks-text-lo)" : failed ? Ks.ink(Ks.palette.danger) : undefined;
  return (
    <KsTimelineRow
      icon={kind === "automation" ? AutomationIcon : kindIcon(kind)}
      color={toneColor(tone)}
      title={<bdi style={{ color }}>{feedLine(item)}</bdi>}
      subtitle={
        <>
          <bdi className={styles.who}>
            <KsParts text={[deviceName, actor].filter(Boolean).join(" · ")} />
          </bdi>
          {detail && <bdi className={styles.detail}>{detail}</bdi>}
        </>
      }
      time={dateText(at, "time24")}
      onTap={open}
      opens={open !== undefined}
    />
  );
});

/**
 * The span of time runs from oldest to newest, although the entry is the other way round. The set
 * merges equal texts: a run from 10:02 to 10:40 shows "10:02–10:40", and one within a single
 * minute just "10:02".
 */
export const FoldedRow = ({ entry, onTap }: { entry: FeedEntry; onTap: () => void }) => {
  // The default only satisfies the type of `at`, since an entry holds at least one event.
  const [newest, oldest = newest] = [entry[0], entry.at(-1)];
  return (
    <KsTimelineRow
      icon={RepeatIcon}
      color={toneColor(newest.tone)}
      title={feedLine(newest)}
      subtitle={
        <>
          <bdi className={styles.who}>{newest.deviceName}</bdi>
          <span className={styles.folded}>
            <KsStatusPill label={S.acFolded(entry.length)} color={Ks.palette.warning} />
            <UnfoldIcon aria-label={S.acShowEach} />
          </span>
        </>
      }
      time={[...new Set([oldest, newest].map(({ at }) => dateText(at, "time24")))].join("–")}
      onTap={onTap}
      opens={false}
    />
  );
};
