import type { AlarmInfo, AlarmSeverity, OrvantaClient } from "@kestrin/client";
import { isRefused, when } from "@/utils/services/failure/failureOf";

const severities: readonly AlarmSeverity[] = ["CRITICAL", "MAJOR", "MINOR", "WARNING", "INDETERMINATE"];

const gravestFirst = (a: AlarmInfo, b: AlarmInfo) =>
  severities.indexOf(a.severity) - severities.indexOf(b.severity) ||
  (b.createdTime ?? 0) - (a.createdTime ?? 0);

/**
 * @public Up to `pageSize` of the active alarms that the user may see, the gravest first, and how many there are in
 * all.
 */
export const fetchGravestAlarms = async (
  client: Pick<OrvantaClient, "getAlarmService">,
  pageSize: number,
) => {
  const pageBy = (property: string, direction: "ASC" | "DESC", size = pageSize) =>
    client.getAlarmService().getAllAlarmsV2({
      pageLink: { pageSize: size, page: 0, sortOrder: { property, direction } },
      statusList: ["ACTIVE"],
    });
  const bySeverity = await pageBy("severity", "DESC").catch(when(isRefused, undefined));
  // Some servers order them by time alone.
  const page = bySeverity ?? (await pageBy("createdTime", "DESC", 200));
  // A server may order them by weight or by name. Either way the critical ones are at one of the ends.
  const others = bySeverity?.hasNext ? (await pageBy("severity", "ASC")).data : [];
  const byId = new Map([...page.data, ...others].map((alarm) => [alarm.id?.id ?? alarm, alarm]));
  return { ...page, data: [...byId.values()].toSorted(gravestFirst) };
};
