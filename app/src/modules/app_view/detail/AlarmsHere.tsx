/*
 * Shows a device's active alarms as rows that open the alarm's details. The backend filters by
 * device and sorts by severity, and the list is asked for again every 30 seconds. What comes back
 * is cut for display, and a longer list ends in a link to the device's own alarm page. With no
 * alarms, a calm row takes the list's place.
 */
import CalmIcon from "~icons/material-symbols/check-circle-outline-rounded";
import { Ks, KsGroup, KsListTile, KsRow, KsSectionHeader, KsSkeleton } from "@/config/themes";
import { useLoad } from "@/core/data/useLoad";
import { S } from "@/generated/S";
import { AlarmApi, alarmKeys } from "@/modules/alarm/AlarmApi";
import type { AlarmRow } from "@/modules/alarm/AlarmRow";
import { alarmWhen, severityLabel } from "@/modules/alarm/alarmWording";
import { SeverityIcon } from "@/modules/alarm/SeverityIcon";
import { navigateTo } from "@/utils/appRouter";
import { pathTo } from "@/utils/paths";
import { Loaded } from "@/widgets/page/Loaded";
import { useTimeText } from "@/utils/useNow";
import { ShowMore } from "./PastParts";

/**
 * Four alarms fill the group without a link; with five, four rows and the link appear.
 */
const most = 4;

const Alarm = ({ alarm: { id, type, severity, startTs } }: { alarm: AlarmRow }) => (
  <KsListTile
    leading={<SeverityIcon severity={severity} />}
    title={type}
    subtitle={`${severityLabel(severity)} · ${useTimeText((now) => alarmWhen(startTs, now))}`}
    opens
    onTap={() => navigateTo(pathTo("/alarms/alarmDetails/:id", { id }))}
  />
);

/** The active alarms of the tile's device, the gravest first. */
export const AlarmsHere = ({ deviceId, name }: { deviceId: string; name: string | undefined }) => {
  // The device id is part of the key, so the alarms of two devices are kept apart.
  const alarms = useLoad({
    key: [...alarmKeys.all, "activeOf", deviceId],
    every: 30_000,
    // The order comes from the server's sort. The rows below are sliced from the front, so another
    // sort here would hide grave alarms behind the link.
    load: async ({ backend }) =>
      (await AlarmApi.list(backend, { status: "active", sort: "severity", device: deviceId, search: "" }))
        .items,
  });
  const calm = (
    <KsGroup>
      <KsRow icon={CalmIcon} tint={Ks.palette.success} title={S.avNoActiveAlarms} />
    </KsGroup>
  );
  return (
    <section>
      <KsSectionHeader title={S.avAlarmsHere} />
      <Loaded small load={alarms} empty={calm} skeleton={<KsSkeleton height={60} radius={22} />}>
        {(active) => (
          <KsGroup>
            {active.slice(0, most).map((alarm) => (
              <Alarm key={alarm.id} alarm={alarm} />
            ))}
            {active.length > most && (
              <ShowMore onClick={() => navigateTo(pathTo("/alarms/device/:id", { id: deviceId, name }))} />
            )}
          </KsGroup>
        )}
      </Loaded>
    </section>
  );
};
