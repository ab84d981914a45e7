/*
 * Answers the requests for the water tariff and the water summary. Nothing is added up in advance:
 * for each summary `measured` turns a sensor's samples into litres, `used` sums them over the
 * devices that the account may see, and `price` applies the tariff. Tariffs are kept in memory by
 * payer, and the demo tariff stands in until a payer has set one.
 */
import { type Account, badRequest, bodyOf } from "../../area";
import { sees } from "../../entities";
import type { Ground } from "../../ground";
import type { Span } from "../device/history";
import { DAY, MINUTE, round, SECOND } from "../device/signals";
import { amount, payerOf } from "../energy/settings";
import { type Copy, isPumping, valueAt } from "./copies";

const STEP = 10 * MINUTE;

const DEMO_TARIFF = {
  currency: "INR",
  ratePerKl: 32,
  fixedCharge: 150,
  taxPct: 5,
  budget: 5000,
  cycleDay: 1,
};

const total = (values: readonly number[]) => values.reduce((sum, value) => sum + value, 0);

/**
 * The measurement of one sensor in a period; undefined without any readings. A tank's consumption is the fall of its
 * level.
 */
export function measured(copy: Copy, { from, to }: Span) {
  const times: number[] = [];
  // Times at which the device was not heard are skipped, so they add neither flow nor pump time.
  for (let time = from; time < to; time += STEP) if (copy.device.wasHeardAt(time)) times.push(time);
  if (times.length === 0) return undefined;
  const values = times.map((time) => valueAt(copy, time));
  // Rises count as 0, so a refill doesn't cancel consumption: levels of 50, 48, 60 and 57 give 0 +
  // 2 + 0 + 3 = 5%, or 100 L of a 2000 L tank. The first sample has nothing before it and gives 0.
  const falls = values.map((value, at) => Math.max(0, (values[at - 1] ?? value) - value));
  // Each sample with the pump on stands for ten minutes of running. A run already under way at the
  // first sample counts as a cycle too.
  const pump = times.map((time) => isPumping(copy, time));
  const isTank = copy.kind === "tank";
  return {
    sensorIndex: copy.sensorIndex,
    avgLevelPct: isTank ? round(total(values) / values.length, 1) : "",
    usageL: round(isTank ? (total(falls) * copy.capacityL) / 100 : (total(values) * STEP) / MINUTE, 1),
    pumpRunSec: (pump.filter(Boolean).length * STEP) / SECOND,
    pumpCycles: pump.filter((on, at) => on && !pump[at - 1]).length,
  };
}

/** The billing cycle (UTC) that contains a moment. */
function cycleAt(now: number, cycleDay: number): Span {
  const today = new Date(now);
  // Before the cycle day, the cycle began last month: with day 10, 5 March falls in 10 February to
  // 10 March. In January the month may become -1, which `Date.UTC` carries into the previous year.
  const month = today.getUTCMonth() - Number(today.getUTCDate() < cycleDay);
  const start = (later: number) => Date.UTC(today.getUTCFullYear(), month + later, cycleDay);
  return { from: start(0), to: start(1) };
}

export function waterBilling({ brand, caller, clock }: Ground, copies: () => Copy[]) {
  const tariffs = new Map<string, typeof DEMO_TARIFF>();
  const tariffOf = (account: Account) => tariffs.get(payerOf(account)) ?? DEMO_TARIFF;

  brand.get("/api/water/tariff", (request) => request.json({ tariff: tariffOf(caller(request)) }));
  brand.put("/api/water/tariff", async (request) => {
    const account = caller(request);
    const { currency, ratePerKl, fixedCharge, taxPct, budget, cycleDay } = await bodyOf(request);
    if (typeof currency !== "string") throw badRequest("A currency is needed");
    tariffs.set(payerOf(account), {
      currency,
      ratePerKl: amount(ratePerKl),
      fixedCharge: amount(fixedCharge),
      taxPct: amount(taxPct),
      budget: amount(budget),
      cycleDay: Math.max(1, amount(cycleDay, 28)),
    });
    return request.json({ tariff: tariffOf(account) });
  });

  brand.get("/api/water/summary", (request) => {
    const [account, now] = [caller(request), clock.now()];
    const { ratePerKl, fixedCharge, taxPct, budget, cycleDay } = tariffOf(account);
    const billed = copies().filter(({ device }) => sees(account, device.record));
    const used = (from: number, to: number) =>
      round(total(billed.map((copy) => measured(copy, { from, to })?.usageL ?? 0)), 1);
    // With the demo tariff 10,000 L cost (10 * 32 + 150) * 1.05 = 493.5. The fixed charge is due
    // even for 0 L.
    const price = (litres: number) =>
      round(((litres / 1000) * ratePerKl + fixedCharge) * (1 + taxPct / 100), 2);

    // A missing, zero or unreadable `days` means 31.
    const count = billed.length > 0 ? Math.min(Number(request.req.query("days")) || 31, 400) : 0;
    // UTC days, the newest first; today's ends now.
    const days = Array.from({ length: count }, (_, back) => {
      const from = now - (now % DAY) - back * DAY;
      return {
        day: new Date(from).toISOString().slice(0, 10),
        usageL: used(from, Math.min(from + DAY, now)),
      };
    });
    const cycle = cycleAt(now, cycleDay);
    // The forecast adds to this: 700 L in the last week and 10 days left give another 1000 L.
    const usageL = used(cycle.from, now);
    // The forecast for the rest of the cycle is based on the last week.
    const projectedUsageL = round(usageL + (used(now - 7 * DAY, now) * (cycle.to - now)) / (7 * DAY), 1);
    const projectedCost = price(projectedUsageL);
    // A budget of 0 means none: it can't be exceeded, and is sent as null.
    const overBudget = budget > 0 && projectedCost > budget;
    return request.json({
      days,
      cycle: {
        usageL,
        cost: price(usageL),
        projectedUsageL,
        projectedCost,
        budget: budget || null,
        overBudget,
      },
    });
  });
}
