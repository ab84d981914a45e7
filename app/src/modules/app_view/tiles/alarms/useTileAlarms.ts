/*
 * Loads the alarms for a tile, repeats that every 15 seconds, and offers the steps to acknowledge
 * or clear one. The options decide which query runs and how many rows remain of its answer. A step
 * reloads the alarm data and stays busy until this tile's own load is renewed.
 */
import type { JsonObject } from "@kestrin/client";
import { useAction } from "@/core/data/useAction";
import { useLoad } from "@/core/data/useLoad";
import { S } from "@/generated/S";
import { alarmKeys } from "@/modules/alarm/AlarmApi";
import { fetchGravestAlarms } from "@/modules/alarm/gravestAlarms";
import { tick } from "@/platform/haptics";
import { numberOrNull } from "../../values/numbers";

export interface AlarmStep {
  readonly alarmId: string;
  readonly step: "ack" | "clear";
}

/**
 * Contains the step, so that acknowledging and clearing the same alarm are told apart.
 */
export const stepId = ({ alarmId, step }: AlarmStep): string => `${step} ${alarmId}`;

/**
 * The gravest of all active alarms that the user may see, or the newest of any status, how many there are, and what can
 * be done to them, one step at a time.
 */
export const useTileAlarms = (opts: JsonObject) => {
  const isActiveOnly = opts["activeOnly"] !== false;
  // Fractions are cut off, and a missing, zero or negative limit becomes 50: 7.9 gives 7, but 0.5
  // gives 0 and so 50.
  const wanted = Math.trunc(numberOrNull(opts["limit"]) ?? 0);
  const limit = wanted > 0 ? wanted : 50;
  const pageSize = isActiveOnly ? 200 : Math.max(limit, 50);

  // Holds the page size and not the limit, so active tiles with limits of 5 and 20 have the same
  // key and differ in the cut below.
  const key = [...alarmKeys.all, "tile", isActiveOnly, pageSize];
  const load = useLoad({
    key,
    every: 15_000,
    load: ({ client }) =>
      isActiveOnly
        ? fetchGravestAlarms(client, pageSize)
        : client.getAlarmService().getAllAlarmsV2({
            pageLink: { pageSize, page: 0, sortOrder: { property: "createdTime", direction: "DESC" } },
          }),
  });

  const action = useAction<AlarmStep>({
    async run({ alarmId, step }, { client }) {
      const service = client.getAlarmService();
      await (step === "ack" ? service.ackAlarm(alarmId) : service.clearAlarm(alarmId));
      tick();
    },
    idOf: stepId,
    oneAtATime: true,
    failed: (_, { step }) => (step === "ack" ? S.alarmAckFailed : S.alarmClearFailed),
    reloads: [alarmKeys.all],
    busyUntilReloaded: key,
  });

  // Cleared alarms go before the cut, so they take no places from active ones. Until data arrives
  // the rows are undefined, not an empty list.
  const rows = load.data?.data.filter(({ cleared }) => !isActiveOnly || !cleared).slice(0, limit);
  return { load: { ...load, data: rows }, total: load.data?.totalElements, action };
};
