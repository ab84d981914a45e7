import type { Context } from "hono";
import { type Account, notFound } from "../../area";
import type { Ground } from "../../ground";
import type { Device } from "../device/devices";
import { MINUTE } from "../device/signals";
import type { cycleOf } from "./metering";
import { payerOf } from "./settings";

const SILENT_AFTER = 10 * MINUTE;
const WARN_FROM = 0.9;

interface Alert {
  readonly id: number;
  readonly type: string;
  readonly message: string;
  readonly createdAt: number;
  acknowledged: boolean;
}

interface Facts {
  readonly metered: (account: Account) => Device[];
  readonly cycle: (account: Account) => ReturnType<typeof cycleOf>;
}

/** An alert rises once for each cause, when somebody next looks, and stays until it is acknowledged. */
export function energyAlerts({ brand, caller, clock }: Ground, { metered, cycle }: Facts) {
  const byPayer = new Map<string, Map<string, Alert>>();
  let lastId = 0;

  const kept = (account: Account) => {
    const alerts = byPayer.get(payerOf(account)) ?? new Map<string, Alert>();
    byPayer.set(payerOf(account), alerts);
    return alerts;
  };
  const newestFirst = (request: Context) => [...kept(caller(request)).values()].reverse();

  function look(account: Account) {
    const alerts = kept(account);
    const raise = (type: string, cause: string, message: string) => {
      if (alerts.has(`${type} ${cause}`)) return;
      alerts.set(`${type} ${cause}`, {
        id: ++lastId,
        type,
        message,
        createdAt: clock.now(),
        acknowledged: false,
      });
    };
    for (const device of metered(account)) {
      const { id, label, name } = device.record;
      if (clock.now() - device.lastHeard() > SILENT_AFTER)
        raise("meter_offline", `${id} ${device.lastHeard()}`, `${label || name} has stopped reporting`);
    }
    const { start, projectedCost, budget, overBudget } = cycle(account);
    const share = `This cycle is heading for ${Math.round((100 * projectedCost) / budget)}% of its budget`;
    if (projectedCost >= WARN_FROM * budget)
      raise(overBudget ? "budget_over" : "budget_warn", `${start}`, share);
  }

  brand.get("/api/energy/alerts", (request) => {
    look(caller(request));
    const { unack, limit } = request.req.query();
    const alerts = newestFirst(request).filter(({ acknowledged }) => unack !== "1" || !acknowledged);
    return request.json({ alerts: alerts.slice(0, Number(limit) || 50) });
  });
  brand.post("/api/energy/alerts/ack-all", (request) => {
    for (const alert of newestFirst(request)) alert.acknowledged = true;
    return request.json({ ok: true });
  });
  brand.post("/api/energy/alerts/:id/ack", (request) => {
    const alert = newestFirst(request).find(({ id }) => String(id) === request.req.param("id"));
    if (!alert) throw notFound();
    alert.acknowledged = true;
    return request.json({ ok: true });
  });
}
