/*
 * Shows grouped rows, notes, value rows, figures and a timeline split by day. Sample events are
 * set relative to the current day when the module loads, then pass through `KsDays`, which hands
 * each day's share to a timeline. The switch and the row of four figures keep their state in the
 * component; the rest is fixed.
 */
import { useState } from "react";
import BoltIcon from "~icons/material-symbols/bolt-rounded";
import DeleteIcon from "~icons/material-symbols/delete-outline-rounded";
import PeopleIcon from "~icons/material-symbols/group-outline-rounded";
import BellIcon from "~icons/material-symbols/notifications-outline-rounded";
import WarningIcon from "~icons/material-symbols/warning-outline-rounded";
import DropIcon from "~icons/material-symbols/water-drop-outline-rounded";
import {
  Ks,
  KsButton,
  KsCard,
  KsCopyButton,
  KsDays,
  KsFigure,
  KsFigures,
  KsGroup,
  KsNote,
  KsRow,
  KsStatusPill,
  KsSwitchTile,
  KsTimeline,
  KsTimelineRow,
  KsValueRow,
} from "@/config/themes";
import { S } from "@/generated/S";
import { dayOf } from "@/utils/days";
import { dateText } from "@/utils/format";

export const title = "Groups, figures and timelines";

const nothing = () => undefined;
/**
 * Colours can be read at module level, unlike the texts from `S`, which the component reads while
 * rendering.
 */
const { accent, success, warning, danger, teal } = Ks.palette;
/**
 * In milliseconds, the unit of `Date.now()`, so that it can be added to `today`.
 */
const hour = 3_600_000;
/**
 * Worked out once at load: a page left open past midnight keeps its events on the old day until it
 * is reloaded.
 */
const today = dayOf(Date.now());
/**
 * Listed newest first. Three events lie after `today` by 9, 7 and 6 hours, and the last lies 5
 * hours before it, so the list reaches across the start of the day and gives more than one group
 * to show. `at` is also the React key of a row, so times within a day must differ.
 */
const events = [
  {
    at: today + 9 * hour,
    icon: WarningIcon,
    color: danger,
    title: "Tank level low",
    subtitle: "Roof tank · 12 %",
  },
  { at: today + 7 * hour, icon: BoltIcon, color: success, title: "3 phase meter #1 is back online" },
  {
    at: today + 6 * hour,
    icon: DropIcon,
    color: teal,
    title: "Morning watering ran for 20 minutes in the north field",
  },
  {
    at: today - 5 * hour,
    icon: PeopleIcon,
    color: accent,
    title: "Asha joined",
    subtitle: "Invited by Ravi",
  },
];

export default function Rows() {
  const [alerts, setAlerts] = useState(true);
  // The position of the selected figure in `fleet`, not its value. It starts at the first one, and
  // tapping the selected figure again leaves it selected, as the handler sets the same index.
  const [filter, setFilter] = useState(0);
  // Built while rendering because the labels depend on the locale: this module is evaluated before
  // the entry point has loaded one, so labels read at the top would come too early. `as const`
  // keeps each entry a tuple, which gives label, number and colour their own types when taken
  // apart. The colour serves as the key, so no two entries may share one.
  const fleet = [
    [S.devices(2), 24, accent],
    [S.active, 9, success],
    [S.notifications(2), 13, warning],
    [S.alarms(2), 2, danger],
  ] as const;
  return (
    <>
      <KsGroup title="Company" trailing={<KsButton look="text">{S.edit}</KsButton>}>
        <KsRow icon={PeopleIcon} title="People" subtitle="12 members" onTap={nothing} />
        <KsRow
          icon={BoltIcon}
          tint={warning}
          title="3 phase meter #1"
          trailing="24.6 °C"
          opens
          onTap={nothing}
        />
        <KsRow
          icon={DropIcon}
          tint={teal}
          title="Borewell pump"
          trailing={<KsStatusPill label={S.dvOffline} color={danger} />}
        />
        <KsSwitchTile icon={BellIcon} title="Alerts" value={alerts} onChanged={setAlerts} />
        <KsRow icon={DeleteIcon} title={S.delete} danger onTap={nothing} />
      </KsGroup>
      <KsNote text={S.devCopyNow} />
      <KsNote text={S.dvCheckConnection} icon={WarningIcon} color={warning} boxed />
      <KsGroup>
        <KsValueRow label="Firmware" value="2.4.1" />
        <KsValueRow label="Temperature" value="24.6 °C" />
        <KsValueRow label="Device ID" value="784f394c-42b6-435a-983c-b7beff2784f9" code />
        <KsValueRow label={S.address} value="14 Harbour Road" stacked />
      </KsGroup>
      <KsCopyButton text="784f394c" label={S.dvCopyId} done={S.dvIdCopied} />
      <KsFigures>
        <KsFigure
          icon={BoltIcon}
          color={warning}
          label="Energy"
          value="1,284.5"
          unit="kWh"
          note="8 % less than May"
        />
        <KsFigure icon={DropIcon} color={teal} label="Water" value={undefined} unit="L" />
      </KsFigures>
      <KsFigures columns={4}>
        {fleet.map(([label, value, color], index) => (
          <KsFigure
            key={color}
            {...{ label, value, color }}
            selected={filter === index}
            onTap={() => setFilter(index)}
          />
        ))}
      </KsFigures>
      <KsCard>
        <KsFigures plain>
          <KsFigure label="Lowest" value="18.2" unit="°C" />
          <KsFigure label="Average" value="24.6" unit="°C" />
          <KsFigure label="Highest" value="31.0" unit="°C" />
        </KsFigures>
      </KsCard>
      <KsDays items={events} timeOf={({ at }) => at}>
        {(ofDay) => (
          <KsTimeline>
            {ofDay.map(({ at, ...event }) => (
              <KsTimelineRow key={at} {...event} time={dateText(at, "time")} onTap={nothing} />
            ))}
          </KsTimeline>
        )}
      </KsDays>
    </>
  );
}
