/*
 * Draws one history item as a timeline row. A note shows its text and a button to remove it;
 * another kind takes its wording from the feed helpers and opens its alarm if it has one.
 */
import DeleteIcon from "~icons/material-symbols/delete-outline-rounded";
import { Ks, KsIconButton, KsStatusPill, KsTimelineRow } from "@/config/themes";
import { S } from "@/generated/S";
import type { FeedItem } from "@/modules/activity/FeedItem";
import { feedDetailLine, feedLine } from "@/modules/activity/feedWording";
import { navigateTo } from "@/utils/appRouter";
import { dateText } from "@/utils/format";
import { pathTo } from "@/utils/paths";
import { kindIcon, toneColor } from "../statusWords";
import styles from "./HistoryRow.module.css";

interface Props {
  item: FeedItem;
  /**
   * The row ignores the result, so the handler has to report a failure itself.
   */
  onRemoveNote: (note: FeedItem) => unknown;
}

export const HistoryRow = ({ item, onRemoveNote }: Props) => {
  const { kind, tone, at, actor, failed, alarmId } = item;
  // The time of day is enough here, since the page groups the rows by day.
  const shared = { icon: kindIcon(kind), time: dateText(at, "time24") };
  // People write notes in any language, so `dir="auto"` lets the browser take the direction from
  // the text.
  if (kind === "note")
    return (
      <KsTimelineRow {...shared} color={Ks.palette.violet} title={actor ?? S.hsKindNote} opens={false}>
        <div className={styles.note}>
          <p dir="auto">{item.text}</p>
          <KsIconButton
            icon={DeleteIcon}
            size={18}
            label={S.hsRemoveNote}
            onClick={() => void onRemoveNote(item)}
          />
        </div>
      </KsTimelineRow>
    );
  // Empty parts are filtered out before joining, so a missing actor leaves no stray separator.
  return (
    <KsTimelineRow
      {...shared}
      color={toneColor(tone)}
      title={feedLine(item)}
      subtitle={[actor, feedDetailLine(item)].filter(Boolean).join(" · ")}
      opens={alarmId !== undefined}
      onTap={alarmId ? () => navigateTo(pathTo("/alarms/alarmDetails/:id", { id: alarmId })) : undefined}
    >
      {failed && <KsStatusPill label={S.hsDidNotWork} color={Ks.palette.danger} />}
    </KsTimelineRow>
  );
};
