/*
 * Raises work orders from alarms and leaves a trace of each in three places: the alarm's own list,
 * its history and the change log. Listeners of `onRaised` are told last, when all three are up to
 * date.
 */
import type { Account } from "../../area";
import type { Ground } from "../../ground";
import { createHook } from "../../hook";
import type { Alarm, WorkOrder } from "./alarm";
import type { Alarms } from "./alarms";
import { happened } from "./history";

export const PRIORITIES = ["urgent", "high", "normal", "low"];

export type WorkOrders = ReturnType<typeof createWorkOrders>;

/** The maintenance jobs that people raise from alarms. */
export function createWorkOrders({ clock, random, changeLog }: Ground, alarms: Alarms) {
  const raising = createHook<{ alarm: Alarm; order: WorkOrder }>();
  return {
    onRaised: raising.on,
    raise(account: Account, alarm: Alarm, wanted: Omit<WorkOrder, "id" | "status">, at = clock.now()) {
      // The type of `wanted` leaves out the id and the status, because the spread comes last and
      // would replace them.
      const order: WorkOrder = { id: random.uuid(), status: "open", ...wanted };
      alarm.workOrders.push(order);
      alarms.log(alarm, happened.orderRaised(order.title), at, account);
      // The alarm is given as the owner of the order's entry.
      const subject = { entity: "workOrder", entityId: order.id, entityName: order.title, owner: alarm };
      changeLog.record({
        ...subject,
        action: "create",
        summary: "Raised work order from an alarm",
        by: account,
        at,
      });
      raising.tell({ alarm, order });
      return order;
    },
  };
}
