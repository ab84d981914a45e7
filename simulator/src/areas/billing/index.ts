/*
 * Registers the quotas for devices and AI credits, and serves the plan's details and the request
 * for a larger plan. The end of the paid period and the time of the last request live in this
 * closure, so they begin anew with each start. `aiCredits` is returned as an object and its quota
 * reads `used` at each call, so adding to that object is enough to move the meter.
 */
import { bodyOf, BrandRefusal } from "../../area";
import { isAdministrator } from "../../entities";
import type { Ground } from "../../ground";
import { toText } from "../../json";
import { DAY } from "../device/signals";

const PLANS = ["Basic", "Starter", "Growth", "Business", "Enterprise"].map((name) => ({
  id: name.toLowerCase(),
  name,
}));

/** The company's plan for its people, and their request for a larger one. */
export function billingArea({ brand, caller, clock, devices, outbox, people, plan, staff }: Ground) {
  // Counted anew at each call, and devices without a customer don't use up the quota.
  plan.quota(
    "devices",
    100,
    (isOwn) => [...devices.all.values()].filter(({ record }) => record.customerId && isOwn(record)).length,
  );
  /** Features that use an AI model add their cost. */
  const aiCredits = { used: 1640 };
  plan.quota("aiCredits", 2000, () => aiCredits.used);

  // Fixed at the start, so the subscription turns "past_due" once the clock has moved on by more
  // than 140 days.
  const paidUntil = clock.now() + 140 * DAY;
  // Minus infinity makes the time since the last request infinite, so the first one is never
  // refused as too early.
  let askedAt = -Infinity;

  brand.get("/api/plan/me", (request) => {
    const account = caller(request);
    if (!staff.belongs(people.userOf(account)))
      return request.json({ account: null, staff: isAdministrator(account) });
    // The reset date below is the first of the next month in UTC. In December the month becomes
    // 12, which `Date.UTC` carries over to 1 January.
    const today = new Date(clock.now());
    const overdue = clock.now() > paidUntil;
    return request.json({
      account: { name: staff.company.name, enforced: true },
      plan: { id: plan.id, name: plan.name, desc: "Everything in the product.", legacy: false },
      subscription: {
        status: overdue ? "past_due" : "active",
        priceInr: 149_990,
        interval: "year",
        overdue,
        currentPeriodEnd: new Date(paidUntil).toISOString(),
      },
      viewer: { admin: staff.manages(account) },
      meters: plan.meters(),
      ai: {
        resetsOn: new Date(Date.UTC(today.getUTCFullYear(), today.getUTCMonth() + 1))
          .toISOString()
          .slice(0, 10),
      },
      plans: PLANS,
    });
  });

  brand.post("/api/plan/upgrade-request", async (request) => {
    const account = caller(request);
    if (!staff.belongs(people.userOf(account))) throw new BrandRefusal(400, "no_company");
    staff.demandChange(account);
    const { planId, message } = await bodyOf(request);
    const wanted = PLANS.find(({ id }) => id === planId);
    // The plan may be left out, and the mail then asks for "a bigger plan"; an id that isn't in
    // the list is refused.
    if (planId !== undefined && !wanted) throw new BrandRefusal(400, "not_a_plan");
    // One request a day for the whole company, whoever sends it. The time is stored only after
    // this test, so a refused request doesn't prolong the wait.
    if (clock.now() - askedAt < DAY) throw new BrandRefusal(409, "already_requested");
    askedAt = clock.now();
    const subject = `${staff.company.name} asks for ${wanted?.name ?? "a bigger plan"}`;
    outbox.send({ kind: "email", to: "sales@kestrin.example", subject, text: toText(message) });
    return request.json({ delivered: true });
  });

  return { aiCredits };
}
