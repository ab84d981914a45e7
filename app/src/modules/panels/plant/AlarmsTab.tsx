/*
 * Shows the alarms of a plant as cards under a one-line summary, with a button below that fetches
 * the events of the past day. The current alarms come in as props and change with them, while the
 * history is loaded on request by the part of the tab that shows it. Both use the plant's config
 * to turn a tag's id into its label.
 */
import { useState } from "react";
import HistoryIcon from "~icons/material-symbols/history-rounded";
import { Ks, KsButton, KsFormProblem, KsGroup, KsSectionHeader } from "@/config/themes";
import { useLoad } from "@/core/data/useLoad";
import { S } from "@/generated/S";
import { clamp } from "@/utils/round";
import { serverNow } from "@/utils/serverTime";
import styles from "./plant.module.css";
import type { PlantApi } from "./PlantApi";
import { tagOf, type PlantAlarm, type PlantConfig } from "./plantRecords";
import { shownAlarms } from "./plantRules";
import { alarmDetail, alarmTime, conditionText, eventText, plantReason } from "./plantWording";

const day = 86_400_000;

interface Props {
  api: PlantApi;
  config: PlantConfig;
}

export const AlarmsTab = ({ alarms, ...plant }: Props & { alarms: readonly PlantAlarm[] }) => {
  const shown = shownAlarms(alarms);
  // Counted from the shown alarms and not from all that came in, so the summary can't report more
  // waiting alarms than there are cards.
  const waiting = shown.filter(({ acked }) => !acked).length;
  return (
    <>
      <p>{shown.length === 0 ? S.ptNoAlarms : S.ptAlarmSummary(shown.length, waiting)}</p>
      <ul className={styles.cards}>
        {shown.map((alarm) => {
          // The config may have no such tag. The card's title then falls back from the alarm's own
          // name to the tag's id.
          const tag = tagOf(plant.config, alarm.tag);
          return (
            <li
              key={`${alarm.tag} ${alarm.kind} ${alarm.limit}`}
              className={styles.alarm}
              data-acked={alarm.acked || undefined}
            >
              <Priority priority={clamp(alarm.priority, 1, 4)} />
              <div>
                <strong>{alarm.name || (tag?.label ?? alarm.tag)}</strong>
                <p className={styles.quiet}>{alarmDetail(alarm, tag)}</p>
                {alarm.raisedAt !== undefined && <p className={styles.quiet}>{alarmTime(alarm.raisedAt)}</p>}
              </div>
            </li>
          );
        })}
      </ul>
      <History {...plant} />
    </>
  );
};

/**
 * Expects a whole number from 1 to 4, because it picks the word and the color at index priority -
 * 1. The caller clamps for this reason: a priority of 7 is shown as 4, and 0 as 1.
 */
const Priority = ({ priority }: { priority: number }) => {
  const { danger, warning } = Ks.palette;
  const words = [S.ptPriorityP1, S.ptPriorityP2, S.ptPriorityP3, S.ptPriorityP4];
  const colors = ["#ffffff", Ks.ink(danger), Ks.ink(warning), "var(--ks-text-lo)"];
  return (
    <span
      className={styles.priority}
      data-urgent={priority === 1 || undefined}
      style={{ color: colors[priority - 1] }}
    >
      {words[priority - 1]}
    </span>
  );
};

const History = ({ api, config }: Props) => {
  // Zero means that nobody has asked yet, which keeps the load disabled. A press stores the
  // server's time, and that time is part of the key, so a press after a failure starts a new load
  // instead of repeating the old key.
  const [askedAt, setAskedAt] = useState(0);
  const { data: events, error } = useLoad({
    key: api.key("alarmHistory", askedAt),
    // The range is the 24 hours before the press. It stays fixed over later renders, since both
    // ends come from askedAt and not from the clock.
    load: () => api.alarmHistory(askedAt - day, askedAt),
    enabled: askedAt > 0,
    forget: true,
    freshFor: Infinity,
  });
  // The button stays until there are events, busy from the press until data or an error arrives.
  // An empty list also counts as an answer and leads to the view below.
  if (!events)
    return (
      <>
        <div>
          <KsButton
            look="outlined"
            icon={HistoryIcon}
            busy={askedAt > 0 && error === undefined}
            onClick={() => setAskedAt(serverNow())}
          >
            {S.ptHistory}
          </KsButton>
        </div>
        {error !== undefined && <KsFormProblem text={plantReason(error)} />}
      </>
    );
  return (
    <div>
      <KsSectionHeader title={S.ptHistoryTitle} />
      {events.length === 0 && <p className={styles.nothing}>{S.ptNoEvents}</p>}
      <KsGroup>
        {events.map((event) => (
          <div key={JSON.stringify(event)} className={styles.event}>
            <p className={styles.quiet}>{alarmTime(event.at)}</p>
            <p>
              {tagOf(config, event.tag)?.label ?? event.tag} · {conditionText(event.kind, event.limit)}
            </p>
            <p className={styles.quiet} data-raised={event.event === "raised" || undefined}>
              {eventText(event)}
            </p>
          </div>
        ))}
      </KsGroup>
    </div>
  );
};
