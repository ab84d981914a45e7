import type { AlarmInfo, JsonObject } from "@kestrin/client";
import { useServices } from "@/core/context/services";
import { useAction } from "@/core/data/useAction";
import { useLoad } from "@/core/data/useLoad";
import { S } from "@/generated/S";
import { alarmKeys } from "@/modules/alarm/AlarmApi";
import { tick } from "@/platform/haptics";
import { numberOrNull } from "../../values/numbers";

export interface AlarmStep {
  readonly alarmId: string;
  readonly step: "ack" | "clear";
}

export const stepId = ({ alarmId, step }: AlarmStep): string => `${step} ${alarmId}`;

/** The newest alarms of all that the user may see, and what can be done to them, one step at a time. */
export const useTileAlarms = (opts: JsonObject) => {
  const { client } = useServices();
  const isActiveOnly = opts["activeOnly"] !== false;
  const wanted = Math.trunc(numberOrNull(opts["limit"]) ?? 0);
  const limit = wanted > 0 ? wanted : 50;
  const pageSize = isActiveOnly ? 200 : Math.max(limit, 50);

  const key = [...alarmKeys.all, "tile", isActiveOnly, pageSize];
  const load = useLoad({
    key,
    every: 15_000,
    async load(): Promise<readonly AlarmInfo[]> {
      const pageLink = {
        pageSize,
        page: 0,
        sortOrder: { property: "createdTime", direction: "DESC" },
      } as const;
      const query = isActiveOnly ? ({ pageLink, statusList: ["ACTIVE"] } as const) : { pageLink };
      return (await client.getAlarmService().getAllAlarmsV2(query)).data;
    },
  });

  const action = useAction<AlarmStep>({
    async run({ alarmId, step }) {
      const service = client.getAlarmService();
      await (step === "ack"
        ? service.ackAlarm(alarmId, { free: true })
        : service.clearAlarm(alarmId, { free: true }));
      tick();
    },
    idOf: stepId,
    oneAtATime: true,
    failed: (_, { step }) => (step === "ack" ? S.alarmAckFailed : S.alarmClearFailed),
    reloads: [alarmKeys.all],
    busyUntilReloaded: key,
  });

  const rows = load.data?.filter(({ cleared }) => !isActiveOnly || !cleared).slice(0, limit);
  return { load: { ...load, data: rows }, action };
};
