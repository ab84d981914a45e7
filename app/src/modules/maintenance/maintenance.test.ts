/*
 * Checks how `MaintenanceApi` reads odd replies and what it sends, with a backend from `answering`
 * that gives the reply passed in and notes requests in `sent`. Reading is tested along with the
 * wording, since the lines show which defaults were taken.
 */
import { expect, it } from "vitest";
import { answering } from "@/utils/testing/answering";
import { MaintenanceApi, newPlan } from "./MaintenanceApi";
import { planLine, planName } from "./maintenanceWording";

// 1.9 days are cut to 1, while 499.7 stays a decimal and is rounded to 500 by the wording. The
// entries without an id drop out, which leaves three plans, and so `used` is 3.
it("gives odd fields their defaults, and skips what has no id", async () => {
  const { backend } = answering({
    plans: [
      { id: "a", name: 7, kind: "lunar", intervalDays: 1.9 },
      { id: "b", name: "Oil", kind: "meter", deviceName: "Press", meterKey: "hours", intervalMeter: 499.7 },
      { id: "c", kind: "predictive", predictKey: "heat", predictLimit: 80 },
      { name: "No id" },
      "odd",
    ],
    orders: [{ id: "o", priority: 3 }],
    quota: { limit: 3 },
  });
  const { plans, ...rest } = await MaintenanceApi.load(backend);
  expect(plans.map((plan) => `${planName(plan)}: ${planLine(plan)}`)).toEqual([
    "Plan: every 1 day",
    "Oil: Press · hours +500",
    "Plan: heat → 80",
  ]);
  // `toEqual` ignores undefined properties, so the order's missing title and names needn't be
  // listed.
  expect(rest).toEqual({ used: 3, limit: 3, orders: [{ id: "o", status: "open", priority: "normal" }] });
});

// The whole request is compared as text, so a field of another kind, or the device's `active`,
// would fail the test.
it.each([
  ["time", '"intervalDays":90'],
  ["meter", '"meterKey":"run_hours","intervalMeter":500'],
  ["predictive", '"predictKey":"temperature","predictLimit":80,"predictDir":"rising"'],
] as const)("sends of a %s plan only what belongs to its kind", async (kind, own) => {
  const { backend, sent } = answering({});
  const device = { id: "d", name: "Press", active: true };
  await MaintenanceApi.createPlan(backend, { ...newPlan, name: " Oil ", kind, device });
  expect(sent).toEqual([
    `POST /api/maintenance/plans {"name":"Oil","kind":"${kind}","leadDays":7,"deviceId":"d","deviceName":"Press",${own}}`,
  ]);
});

// Unencoded, the "/" would add a segment to the path and the "?" would begin a query.
it("encodes ids, and leaves a blank description out", async () => {
  const { backend, sent } = answering({});
  await MaintenanceApi.service(backend, "a/b");
  await MaintenanceApi.setStatus(backend, "a?b", "done");
  await MaintenanceApi.createOrder(backend, { title: " Fix ", priority: "low", description: " " });
  expect(sent).toEqual([
    "POST /api/maintenance/plans/a%2Fb/service",
    'POST /api/maintenance/orders/a%3Fb/status {"status":"done"}',
    'POST /api/maintenance/orders {"title":"Fix","priority":"low"}',
  ]);
});
