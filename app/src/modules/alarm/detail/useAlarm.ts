import { useQueryClient } from "@tanstack/react-query";
import { useEffect, useEffectEvent } from "react";
import { together } from "@/core/data/Load";
import { useAction, type Action } from "@/core/data/useAction";
import { useLoad } from "@/core/data/useLoad";
import { S } from "@/generated/S";
import type { KestrinBackend } from "@/utils/services/brand/KestrinBackend";
import { isMissing, when } from "@/utils/services/failure/failureOf";
import { AlarmApi, alarmKeys } from "../AlarmApi";
import type { AlarmRow } from "../AlarmRow";
import type { AlarmTimeline } from "../AlarmTimeline";
import { alarmWhy } from "../alarmWording";
import { listCopy, showInLists } from "../list/listPages";

/** Something that is done to the alarm at a tap. What needs a form is saved by its sheet. */
export interface AlarmAction {
  readonly key: "ack" | "clear" | "shelve" | "assign";
  readonly call: (backend: KestrinBackend) => Promise<AlarmRow>;
  readonly done: string;
}

export type Work = Action<AlarmAction>;

export const whyNotLoaded = (error: unknown) => alarmWhy(error, S.alOneNotLoaded);

/** Reads the alarm from the list's copy on the phone. */
const copyOf = (id: string) => ({
  name: listCopy.name,
  read(stored: unknown): AlarmTimeline | undefined {
    const alarm = listCopy.read(stored)?.items.find((one) => one.id === id);
    return alarm && { alarm, occurrences: 1, items: [] };
  },
  write: () => undefined,
});

/** What the detail loads and does. `row` is the alarm as the list has it. */
export const useAlarm = (id: string, row: AlarmRow | undefined) => {
  // Not cached: older than the list's row, it would offer steps that were taken since.
  const timeline = useLoad({
    key: alarmKeys.timeline(id),
    load: ({ backend }) => AlarmApi.timeline(backend, id),
    forget: true,
    copy: row ? undefined : copyOf(id),
  });
  // Beside the list, the detail reloads whenever its row changes.
  const follow = useEffectEvent((heard: AlarmRow | undefined) => {
    if (heard && timeline.data) void timeline.reload();
  });
  useEffect(() => follow(row), [row]);
  const queries = useQueryClient();
  const alarm = timeline.data?.alarm;
  useEffect(() => (alarm ? showInLists(queries, alarm) : undefined), [queries, alarm]);
  const orders = useLoad({
    key: alarmKeys.workOrders(id),
    // A company without the maintenance board has no work orders: that is no failure.
    load: ({ backend }) => AlarmApi.workOrders(backend, id).catch(when(isMissing, [])),
  });

  const work: Work = useAction({
    run: async ({ call }: AlarmAction, { backend }) => showInLists(queries, await call(backend)),
    idOf: ({ key }) => key,
    oneAtATime: true,
    done: (_, { done }) => done,
    failed: (error) => alarmWhy(error, S.alNotDone),
    reloads: [alarmKeys.all],
    busyUntilReloaded: alarmKeys.timeline(id),
  });

  return {
    timeline,
    // When both fail, the page says so once.
    orders: timeline.error ? { ...orders, error: undefined, lastKnown: undefined } : orders,
    reload: together(timeline, orders).reload,
    work,
  };
};
