/*
 * Raises alerts for meters that fall silent and for a billing cycle that nears or exceeds its
 * budget.
 */
import type { Account } from "../../area";
import type { Ground } from "../../ground";
import type { Device } from "../device/devices";
import { MINUTE } from "../device/signals";
import type { cycleOf } from "./metering";
import { supplyAlerts } from "./supplyAlerts";

const SILENT_AFTER = 10 * MINUTE;
const WARN_FROM = 0.9;

interface Facts {
  readonly metered: (account: Account) => Device[];
  readonly cycle: (account: Account) => ReturnType<typeof cycleOf>;
}

export function energyAlerts(world: Ground, { metered, cycle }: Facts) {
  const { clock } = world;
  supplyAlerts(world, "energy", (account, raise) => {
    for (const device of metered(account)) {
      const { id, label, name } = device.record;
      // The second argument contains the time of the last report, so it stays the same throughout
      // one silence and differs for the next.
      if (clock.now() - device.lastHeard() > SILENT_AFTER)
        raise("meter_offline", `${id} ${device.lastHeard()}`, `${label || name} has stopped reporting`);
    }
    const { start, projectedCost, budget, overBudget } = cycle(account);
    const share = `This cycle is heading for ${Math.round((100 * projectedCost) / budget)}% of its budget`;
    // With a budget of 66,000, the warning starts at a forecast of 59,400. Exactly 66,000 is still
    // a warning, as `overBudget` needs more.
    if (projectedCost >= WARN_FROM * budget)
      raise(overBudget ? "budget_over" : "budget_warn", `${start}`, share);
  });
}
