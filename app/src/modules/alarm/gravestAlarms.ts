import type { AlarmInfo, AlarmSeverity, OrvantaClient } from "@kestrin/client";

const severities: readonly AlarmSeverity[] = ["CRITICAL", "MAJOR", "MINOR", "WARNING", "INDETERMINATE"];

const gravestFirst = (a: AlarmInfo, b: AlarmInfo) =>
  severities.indexOf(a.severity) - severities.indexOf(b.severity) ||
  (b.createdTime ?? 0) - (a.createdTime ?? 0);

/** @public So many of all active alarms that the user may see, with the gravest first, and how many there are. */
export const fetchGravestAlarms = async (
  client: Pick<OrvantaClient, "getAlarmService">,
  pageSize: number,
) => {
  const pageFrom = (direction: "ASC" | "DESC") =>
    client.getAlarmService().getAllAlarmsV2({
      pageLink: { pageSize, page: 0, sortOrder: { property: "severity", direction } },
      statusList: ["ACTIVE"],
    });
  const page = await pageFrom("DESC");
  // A server may order them by weight or by name. Either way the critical ones are at one of the ends.
  const others = page.hasNext ? (await pageFrom("ASC")).data : [];
  const byId = new Map([...page.data, ...others].map((alarm) => [alarm.id?.id ?? alarm, alarm]));
  return { ...page, data: [...byId.values()].toSorted(gravestFirst) };
};
