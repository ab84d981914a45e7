/*
 * Writes the line at the foot of an alarm card, with the state first and the shelving and assignee
 * only where they apply. The `now` that is passed in serves every duration and deadline, so the
 * line agrees with the rest of the card. A cleared alarm gets an icon and a wording of its own.
 */
import ClearedIcon from "~icons/material-symbols/check-circle-rounded";
import ShelfIcon from "~icons/material-symbols/notifications-paused-outline-rounded";
import PersonIcon from "~icons/material-symbols/person-outline-rounded";
import { KsParts } from "@/config/themes";
import { S } from "@/generated/S";
import { shelved, type AlarmRow } from "../AlarmRow";
import { lasted, stateColor, stateLabel, untilLabel } from "../alarmWording";
import styles from "./AlarmStateLine.module.css";

/** The state of an alarm: open or acknowledged, shelved, and to whom it is assigned. */
export const AlarmStateLine = ({ alarm, now }: { alarm: AlarmRow; now: number }) => {
  // Holds the shelving with its end in `until`, or something falsy once it doesn't apply at `now`.
  const shelf = shelved(alarm, now);
  const color = stateColor(alarm);
  return (
    <p className={styles.line}>
      <span>
        {alarm.cleared ? <ClearedIcon color={color} /> : <i className={styles.dot} style={{ color }} />}
        <bdi>
          <KsParts
            text={(alarm.cleared ? S.alStateLasted : S.alStateFor)(stateLabel(alarm), lasted(alarm, now))}
          />
        </bdi>
      </span>
      {shelf && (
        <span>
          <ShelfIcon />
          <bdi>{S.alShelvedUntil(untilLabel(shelf.until, now))}</bdi>
        </span>
      )}
      {alarm.assigneeName && (
        <span>
          <PersonIcon />
          <bdi className={styles.name}>{alarm.assigneeName}</bdi>
        </span>
      )}
    </p>
  );
};
