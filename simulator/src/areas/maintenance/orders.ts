/*
 * Joins two sources of work orders into one list: those raised here, kept in own, and those that
 * sit in alarms, which are read afresh on each call. Both are handed out as jobs; raise and move
 * write to the change log and, for opening and finishing, to the activity feed. Orders are changed
 * in place, so moving one that came from an alarm changes the alarm's record.
 */
import { type Account, badRequest } from "../../area";
import { type Owned, sees, type Thing } from "../../entities";
import type { Ground } from "../../ground";
import type { WorkOrder } from "../alarm/alarm";
import type { Alarms } from "../alarm/alarms";
import { PRIORITIES } from "../alarm/workOrders";

/** An order with its details. One that was created from an alarm is the alarm's own record. */
export interface Job extends Owned {
  readonly order: WorkOrder;
  readonly device?: Thing | undefined;
  readonly description?: string | undefined;
  /**
   * Set on orders raised by a plan; servicing the plan finds them by it.
   */
  readonly planId?: string;
}

type Wanted = Omit<WorkOrder, "id" | "status"> & Omit<Job, "order" | keyof Owned>;

export const isOpen = ({ order }: Job) => order.status === "open" || order.status === "in_progress";

export type Orders = ReturnType<typeof createOrders>;

export function createOrders({ random, changeLog, activity, people, alarms }: Ground & { alarms: Alarms }) {
  const own: Job[] = [];
  // The key is the order and not the job, because jobs of alarm orders are built anew on each call
  // and would lose their assignee.
  const assignees = new WeakMap<WorkOrder, string | null>();

  const all = (): Job[] => [
    ...own.toReversed(),
    ...[...alarms.all.values()].flatMap(({ workOrders, tenantId, customerId, originator }) =>
      workOrders.map((order) => ({ order, tenantId, customerId, device: originator })),
    ),
  ];
  const note = (job: Job, action: string, summary: string, by?: Account) => {
    const { id, title } = job.order;
    changeLog.record({
      entity: "workOrder",
      entityId: id,
      entityName: title,
      owner: job,
      action,
      summary,
      by,
    });
  };
  const tellFeed = (job: Job, text: string, key: string, by?: Account) =>
    activity.record({
      kind: "maintenance",
      text,
      say: { key },
      detail: job.order.title,
      device: job.device,
      owner: job,
      by,
    });

  return {
    all,
    of: (account: Account) => all().filter((job) => sees(account, job)),
    json: ({ order, device, description }: Job) => ({
      ...order,
      description: description ?? null,
      deviceName: device ? device.label || device.name : null,
      assignedTo: assignees.get(order) ?? null,
    }),

    raise(owner: Owned, wanted: Wanted, by?: Account, summary = "Raised work order") {
      const { title, priority, dueAt, ...about } = wanted;
      // This throws before anything is stored or logged.
      if (!title || !PRIORITIES.includes(priority)) throw badRequest("A title and a priority are needed");
      const order: WorkOrder = { id: random.uuid(), status: "open", title, priority, dueAt };
      const job: Job = { ...about, order, tenantId: owner.tenantId, customerId: owner.customerId };
      own.push(job);
      note(job, "create", summary, by);
      tellFeed(job, "Work order opened", "woOpened", by);
      return job;
    },

    /** An order is assigned to the person who starts it. */
    move(job: Job, status: unknown, by: Account) {
      if (status !== "in_progress" && status !== "done") throw badRequest("No such status");
      // An order can go from open straight to done, or through in_progress; once done it cannot be
      // moved again. Starting it while it is in progress is allowed and hands it to the new
      // person.
      if (!isOpen(job)) throw badRequest("The order is closed");
      job.order.status = status;
      if (status === "in_progress") assignees.set(job.order, people.nameOf(by));
      note(job, status === "done" ? "complete" : "update", `Status → ${status}`, by);
      if (status === "done") tellFeed(job, "Work order done", "woDone", by);
    },
  };
}
