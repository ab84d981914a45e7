import type { Account } from "../../area";
import { sees } from "../../entities";
import type { Ground } from "../../ground";
import type { Device } from "../device/devices";
import type { Span } from "../device/history";
import { energyAlerts } from "./alerts";
import { cycleOf, hasMeter, peakOf, unusualUse, usage } from "./metering";
import { energySettings } from "./settings";

export type Energy = ReturnType<typeof energyArea>["energy"];

/** Tariffs, bills and alerts, all worked out from what the meters counted. */
export function energyArea(world: Ground) {
  const { brand, caller, clock, devices } = world;
  const settingsOf = energySettings(world);

  const energy = {
    /** What a day may cost. The demo company stays just below it. */
    dailyBudget: 2200,
    settingsOf,
    /** A device's row in the report of a day; undefined if it has no meter or sent nothing. */
    reportRow(this: void, device: Device, span: Span, account: Account) {
      const peakW = peakOf(device, span);
      return peakW === undefined ? undefined : { ...usage([device], span, settingsOf(account)), peakW };
    },
  };

  const metered = (account: Account) =>
    [...devices.all.values()].filter((device) => sees(account, device.record) && hasMeter(device));
  const cycle = (account: Account, billed = metered(account)) =>
    cycleOf(billed, settingsOf(account), clock.now(), energy.dailyBudget);
  energyAlerts(world, { metered, cycle });

  brand.get("/api/energy/summary", (request) => {
    const account = caller(request);
    const ids = request.req.query("deviceIds")?.split(",");
    const billed = ids?.map((id) => devices.get(account, id));
    return request.json({ cycle: cycle(account, billed) });
  });

  brand.get("/api/energy/unusual", (request) => {
    const account = caller(request);
    const settings = settingsOf(account);
    const items = metered(account).flatMap((device) => unusualUse(device, settings, clock.now()) ?? []);
    return request.json({
      currency: settings.currency,
      items: items.sort((a, b) => b.extraKwh - a.extraKwh),
    });
  });

  return { energy };
}
