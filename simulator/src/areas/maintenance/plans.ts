/*
 * Keeps maintenance plans and raises one work order when a plan comes within its lead time of
 * being due. daysLeft turns each kind of plan into a number of days, which raiseIfDue compares
 * with leadDays on creation, when a plan is switched and every ten minutes. hasRaised then blocks
 * further orders until service clears it.
 */
import { type Account, badRequest } from "../../area";
import type { Owned } from "../../entities";
import type { Ground } from "../../ground";
import type { JsonRecord } from "../../json";
import type { Device } from "../device/device";
import { DAY, MINUTE } from "../device/signals";
import { isOpen, type Orders } from "./orders";

export interface Plan extends Owned {
  readonly id: string;
  readonly name: string;
  /** As it was sent: kind, lead time, interval or limit. */
  readonly settings: JsonRecord;
  readonly device: Device | undefined;
  enabled: boolean;
  servicedAt: number;
  /** It creates only one order between two services. */
  hasRaised: boolean;
}

/** Days until a plan is due, assuming that meters and readings continue as on the last day. */
function daysLeft({ settings, device, servicedAt }: Plan, now: number) {
  const { kind, intervalDays, meterKey, intervalMeter, predictKey, predictLimit, predictDir } = settings;
  // This goes below zero when overdue, and dueAt then lies in the past; the other kinds stop at 0.
  if (kind === "time") return Number(intervalDays) - (now - servicedAt) / DAY;
  const signal = device?.signals.get(String(kind === "meter" ? meterKey : predictKey));
  // Infinity is within no normal lead time, so a plan without its signal raises nothing.
  if (!signal) return Infinity;
  // For a falling limit both sides are negated, so one comparison serves both directions: a limit
  // of 5 and a reading of 8 become -5 and -8, with 3 still to go.
  const at = (time: number) => Number(signal.at(time)) * (predictDir === "falling" ? -1 : 1);
  const limit =
    kind === "meter"
      ? at(servicedAt) + Number(intervalMeter)
      : Number(predictLimit) * (predictDir === "falling" ? -1 : 1);
  // The pace is the change over the last day: a limit of 1,250,000 with a count of 1,200,000 now
  // and 1,190,000 a day ago leaves 50,000 / 10,000 = 5 days. Without movement towards the limit
  // the divisor is 0 and the result Infinity; the first test keeps 0 / 0 out.
  return at(now) >= limit ? 0 : (limit - at(now)) / Math.max(0, at(now) - at(now - DAY));
}

export type Plans = ReturnType<typeof createPlans>;

export function createPlans(
  { clock, random, devices, changeLog, plan: companyPlan }: Ground,
  orders: Orders,
) {
  const all = new Map<string, Plan>();
  const quota = companyPlan.quota("maintenancePlans", 5, (isOwn) => [...all.values()].filter(isOwn).length);

  const note = (plan: Plan, action: string, summary: string, by: Account, at?: number) =>
    changeLog.record({
      entity: "maintenancePlan",
      entityId: plan.id,
      entityName: plan.name,
      owner: plan,
      action,
      summary,
      by,
      at,
    });

  const raiseIfDue = (plan: Plan) => {
    if (!plan.enabled || plan.hasRaised) return;
    const left = daysLeft(plan, clock.now());
    // Written as a negation so that NaN, from a missing interval for example, returns here instead
    // of reaching toISOString, which throws on an invalid date.
    if (!(left <= Number(plan.settings.leadDays ?? 0))) return;
    plan.hasRaised = true;
    const dueAt = new Date(clock.now() + left * DAY).toISOString();
    const priority = plan.settings.kind === "predictive" ? "high" : "normal";
    orders.raise(plan, { title: plan.name, priority, dueAt, device: plan.device?.record, planId: plan.id });
  };
  clock.every(10 * MINUTE, () => {
    for (const plan of all.values()) raiseIfDue(plan);
  });

  return {
    all,
    quota,
    // The settings are spread first so that a sent id or enabled cannot replace the plan's own.
    json: ({ id, name, enabled, settings }: Plan) => ({ ...settings, id, name, enabled }),

    create(by: Account, { name, ...settings }: JsonRecord, at = clock.now()) {
      const { kind, deviceId } = settings;
      if (typeof name !== "string" || !name.trim()) throw badRequest("A plan needs a name");
      if (kind !== "time" && kind !== "meter" && kind !== "predictive")
        throw badRequest("No such kind of plan");
      const device = typeof deviceId === "string" ? devices.get(by, deviceId) : undefined;
      if (!device && kind !== "time") throw badRequest("This kind of plan needs a device");
      quota.demandRoom(by);
      // A plan on a device belongs to the device's tenant and customer, whoever creates it.
      const { tenantId, customerId } = device?.record ?? by;
      const plan: Plan = {
        id: random.uuid(),
        name,
        settings,
        device,
        tenantId,
        customerId,
        enabled: true,
        servicedAt: at,
        hasRaised: false,
      };
      all.set(plan.id, plan);
      note(plan, "create", `Created ${kind} plan`, by, at);
      raiseIfDue(plan);
      return plan;
    },

    setEnabled(plan: Plan, enabled: boolean, by: Account) {
      plan.enabled = enabled;
      note(plan, "update", "Edited plan", by);
      raiseIfDue(plan);
    },

    /** Closes its order, and restarts its interval. */
    service(plan: Plan, by: Account) {
      for (const job of orders.all()) if (job.planId === plan.id && isOpen(job)) orders.move(job, "done", by);
      // A predictive plan whose reading is still past its limit is due again at the next check.
      Object.assign(plan, { servicedAt: clock.now(), hasRaised: false });
      note(plan, "service", "Marked serviced", by);
    },

    delete(plan: Plan, by: Account) {
      // Orders the plan has raised stay in the list.
      all.delete(plan.id);
      note(plan, "delete", "Deleted plan", by);
    },
  };
}
