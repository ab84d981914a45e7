/*
 * Draws the card at the head of an alarm's page: how bad it is, its state, where and when it was
 * raised, who is responsible and whether it is shelved. A single `now` serves the shelving, the
 * duration and the clock texts, so they can't contradict each other within a render. Missing site
 * or assignee names need no check here, because `Fact` leaves out a line without text.
 */
import SiteIcon from "~icons/material-symbols/location-on-outline-rounded";
import DeviceIcon from "~icons/material-symbols/memory-outline-rounded";
import ShelfIcon from "~icons/material-symbols/notifications-paused-outline-rounded";
import PersonIcon from "~icons/material-symbols/person-outline-rounded";
import ClockIcon from "~icons/material-symbols/schedule-outline-rounded";
import { KsCard, KsLine, KsNote, KsStatusPill } from "@/config/themes";
import { S } from "@/generated/S";
import { navigateTo } from "@/utils/appRouter";
import { pathTo } from "@/utils/paths";
import { useNow } from "@/utils/useNow";
import { shelved, type AlarmRow, type AlarmShelf } from "../AlarmRow";
import {
  alarmWhen,
  lasted,
  severityColor,
  severityLabel,
  stateColor,
  stateLabel,
  untilLabel,
} from "../alarmWording";
import styles from "./AlarmHeader.module.css";
import { Fact } from "./Fact";

export const AlarmHeader = ({ alarm, occurrences }: { alarm: AlarmRow; occurrences: number }) => {
  const now = useNow();
  const { severity, deviceId, siteName, assigneeName } = alarm;
  const shelf = shelved(alarm, now);
  // Only the sentence is chosen here; it is filled in below. An alarm that ran from 08:00 to 09:00
  // today gives it "today 08:00" and "1 h", while the span of an active one grows with `now`.
  const started = alarm.cleared ? S.alStartedLasted : S.alStartedActive;
  // Takes the id as an argument because `deviceId` can be undefined: the link exists only where it
  // has been checked.
  const openDevice = (id: string) => navigateTo(pathTo("/devices/device/:id/control", { id }));
  return (
    <KsCard gap={10}>
      <KsLine gap={6} wrap align="stretch">
        <KsStatusPill label={severityLabel(severity)} color={severityColor(severity)} />
        <KsStatusPill label={stateLabel(alarm)} color={stateColor(alarm)} dot />
        {occurrences > 1 && <KsStatusPill label={S.alRaisedTimes(occurrences)} color="var(--ks-text-lo)" />}
      </KsLine>
      <h2 className={styles.type}>
        <bdi>{alarm.type}</bdi>
      </h2>
      <Fact
        icon={DeviceIcon}
        text={alarm.deviceName}
        onTap={deviceId ? () => openDevice(deviceId) : undefined}
      />
      <Fact icon={SiteIcon} text={siteName} />
      <Fact icon={ClockIcon} text={started(alarmWhen(alarm.startTs, now), lasted(alarm, now))} />
      <Fact icon={PersonIcon} text={assigneeName && S.alResponsible(assigneeName)} />
      {shelf && (
        <div className={styles.shelf}>
          <KsNote boxed icon={ShelfIcon} text={shelfText(shelf, now)} />
        </div>
      )}
    </KsCard>
  );
};

/**
 * Expects a shelving that still runs, as `shelved` returns it. The name and the reason are both
 * optional; a reason goes on a second line, in quotes.
 */
const shelfText = ({ until, by, reason }: AlarmShelf, now: number) => {
  const line = by ? S.alShelvedBy(untilLabel(until, now), by) : S.alShelvedNoBy(untilLabel(until, now));
  return reason ? `${line}\n“${reason}”` : line;
};
