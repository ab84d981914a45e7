/*
 * Serves the maintenance routes and wires plans and work orders together. Plans raise orders
 * through the same orders object that the routes use, so planned, manual and alarm orders come out
 * in one list. Reading shows what the caller may see, while the routes that change something first
 * demand the device.control entitlement. The demo plans are created at startup, once both stores
 * exist.
 */
import type { Context } from "hono";
import { bodyOf } from "../../area";
import { reach, sees } from "../../entities";
import type { Ground } from "../../ground";
import { toText } from "../../json";
import type { Alarms } from "../alarm";
import { DAY } from "../device/signals";
import { accountOf } from "../people/people";
import { createOrders } from "./orders";
import { createPlans, type Plans } from "./plans";

function demoPlans({ clock, devices, people }: Ground, plans: Plans) {
  const add = (name: string, on: string, daysAgo: number, settings: object) => {
    const { id, label } = devices.named(on)!.record;
    const plan = { name, leadDays: 7, deviceId: id, deviceName: label, ...settings };
    // Creation is backdated, which sets the last service to that many days ago.
    plans.create(accountOf(people.demo.demo), plan, clock.now() - daysAgo * DAY);
  };
  // 26 of 30 days are over, so 4 are left; that is within the lead time of 7, and creating the
  // plan raises its first order at once.
  add("Descale the boiler pump", "KS1-2001", 26, { kind: "time", intervalDays: 30 });
  add("Grease the conveyor", "KC8-1001", 4, { kind: "meter", meterKey: "counter1", intervalMeter: 250_000 });
  const warming = { predictKey: "temperature", predictLimit: 15, predictDir: "rising" };
  add("Check the chiller", "KT1-4001", 18, { kind: "predictive", ...warming });
}

/** Maintenance plans, and the one list of work orders: from plans, from alarms and from people. */
export function maintenanceArea(world: Ground & { alarms: Alarms }) {
  const { brand, caller, entitlements } = world;
  const orders = createOrders(world);
  const plans = createPlans(world, orders);
  demoPlans(world, plans);

  const controller = (request: Context) => entitlements.demand(caller(request), "device.control");
  // The entitlement is demanded before the plan is looked up.
  const asked = (request: Context) =>
    reach(controller(request), plans.all.get(request.req.param("id") ?? ""));

  brand.get("/api/maintenance", (request) => {
    const account = caller(request);
    return request.json({
      plans: [...plans.all.values()].filter((plan) => sees(account, plan)).map(plans.json),
      orders: orders.of(account).map(orders.json),
      quota: plans.quota.usage(account),
    });
  });

  brand.post("/api/maintenance/plans", async (request) =>
    request.json(plans.json(plans.create(controller(request), await bodyOf(request))), 201),
  );
  brand.put("/api/maintenance/plans/:id", async (request) => {
    // Anything but true turns the plan off, a missing value included.
    plans.setEnabled(asked(request), (await bodyOf(request)).enabled === true, caller(request));
    return request.json({ ok: true });
  });
  brand.post("/api/maintenance/plans/:id/service", (request) => {
    plans.service(asked(request), caller(request));
    return request.json({ ok: true });
  });
  brand.delete("/api/maintenance/plans/:id", (request) => {
    plans.delete(asked(request), caller(request));
    return request.json({ ok: true });
  });

  brand.post("/api/maintenance/orders", async (request) => {
    const by = controller(request);
    const { title, priority, description } = await bodyOf(request);
    // A title of blanks becomes empty here, which raise then refuses.
    const wanted = {
      title: toText(title).trim(),
      priority: toText(priority),
      description: toText(description),
    };
    // The caller is passed twice: as the owner, whose tenant and customer the order takes, and as
    // the person on record for raising it.
    return request.json(orders.json(orders.raise(by, { ...wanted, dueAt: null }, by)), 201);
  });
  brand.post("/api/maintenance/orders/:id/status", async (request) => {
    const by = controller(request);
    // The search runs over alarm orders as well, so they move by this route too.
    const job = reach(
      by,
      orders.all().find(({ order }) => order.id === request.req.param("id")),
    );
    orders.move(job, (await bodyOf(request)).status, by);
    return request.json(orders.json(job));
  });

  return { workOrders: orders, maintenancePlans: plans };
}
