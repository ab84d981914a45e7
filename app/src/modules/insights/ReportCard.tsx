/*
 * Shows one scheduled report with its recipients and its last and next run, and lets the user run,
 * switch or delete it. The card holds no state of its own: the switch shows the report's enabled
 * value, and the actions receive the whole report.
 */
import RunIcon from "~icons/material-symbols/play-arrow-rounded";
import ReportIcon from "~icons/material-symbols/schedule-send-outline-rounded";
import { Ks, KsButton, KsSwitch } from "@/config/themes";
import { S } from "@/generated/S";
import { useTimeText } from "@/utils/useNow";
import { ItemCard } from "@/widgets/cards/ItemCard";
import styles from "./insights.module.css";
import type { Report } from "./InsightsApi";
import { kindName, scheduleText, whenText } from "./insightsWording";
import { phoneOffset } from "./reportTime";
import type { ReportActions } from "./useReportActions";

export const ReportCard = ({ report, actions }: { report: Report; actions: ReportActions }) => {
  const { id, kind, deviceName = S.aeDevice, recipients, enabled, lastRunAt, nextRunAt } = report;
  const { runNow, toggle, remove } = actions;
  const title = S.igKindFor(kindName(kind), deviceName);
  // The actions are common to all cards, so the id limits the busy state to this report. Any one
  // of the three blocks the run button, so a report being deleted can't be run from here.
  const isBusy = [runNow, toggle, remove].some((action) => action.isBusy(id));
  // Both times are worded against the same `now`, so they can't disagree about the current moment.
  const runs = useTimeText((now) => S.igLastNext(whenText(lastRunAt, now), whenText(nextRunAt, now)));
  return (
    <ItemCard
      icon={ReportIcon}
      color={Ks.palette.accent}
      title={title}
      line={scheduleText(report, phoneOffset())}
      onDelete={() => void remove.run(report)}
      buttons={
        <KsButton look="text" icon={RunIcon} disabled={isBusy} onClick={() => void runNow.run(report)}>
          {S.igRunNow}
        </KsButton>
      }
      busy={isBusy}
      trailing={<KsSwitch semanticLabel={title} value={enabled} onChanged={() => void toggle.run(report)} />}
    >
      <div>
        <p className={`${styles.small} ${styles.cut}`}>{S.igTo(recipients)}</p>
        <p className={styles.small}>{runs}</p>
      </div>
    </ItemCard>
  );
};
