/*
 * Keeps the tariff settings of each payer and works out the price of a kWh from them. What a
 * client sends is checked number by number before it is stored, so `priceAt` can use it without
 * further checks. Payers who have stored nothing share the demo settings.
 */
import { type Account, badRequest, bodyOf } from "../../area";
import type { Owned } from "../../entities";
import type { Ground } from "../../ground";
import { isRecord } from "../../json";
import { DAY, HOUR } from "../device/signals";

interface Window {
  readonly from: number;
  readonly to: number;
  readonly rate: number;
}

export interface Settings {
  readonly currency: string;
  readonly flatRate: number;
  readonly co2PerKwh: number;
  readonly touEnabled: boolean;
  readonly touWindows: readonly Window[];
}

const DEMO_SETTINGS: Settings = {
  currency: "INR",
  flatRate: 8.5,
  co2PerKwh: 0.71,
  touEnabled: false,
  touWindows: [{ from: 22, to: 6, rate: 6 }],
};

/** The price of a kWh at a time (UTC). The first window that holds the hour counts. */
export function priceAt({ flatRate, touEnabled, touWindows }: Settings, time: number) {
  const hour = Math.floor((time % DAY) / HOUR);
  // A window whose start is after its end runs past midnight. From 22 to 6, hours 23 and 5 are
  // inside, but 6 is not. Equal hours make an empty window.
  const holds = ({ from, to }: Window) =>
    from <= to ? hour >= from && hour < to : hour >= from || hour < to;
  // `??` keeps a rate of 0, so a window may be free of charge.
  return (touEnabled ? touWindows.find(holds)?.rate : undefined) ?? flatRate;
}

export function amount(value: unknown, most = Infinity) {
  // NaN fails both comparisons, and numbers sent as text are refused, not converted.
  if (typeof value === "number" && value >= 0 && value <= most) return value;
  throw badRequest("A number is missing or out of range");
}

function windowOf(sent: unknown): Window {
  const { from, to, rate } = isRecord(sent) ? sent : {};
  // The end may be 24, so that a window can last until midnight. Anything but a record ends in the
  // error of `amount`.
  return { from: amount(from, 23), to: amount(to, 24), rate: amount(rate) };
}

/** The owner of the bill: each site has its own. */
export const payerOf = ({ tenantId, customerId }: Owned) => `${tenantId} ${customerId}`;

export function energySettings({ brand, caller }: Ground) {
  const stored = new Map<string, Settings>();
  const settingsOf = (payer: Owned) => stored.get(payerOf(payer)) ?? DEMO_SETTINGS;
  const json = (account: Account) => {
    const settings = settingsOf(account);
    const id = account.customerId || account.tenantId;
    return { settings: { id, ...settings, touWindows: JSON.stringify(settings.touWindows) } };
  };

  brand.get("/api/energy/settings", (request) => request.json(json(caller(request))));
  brand.put("/api/energy/settings", async (request) => {
    const account = caller(request);
    const { currency, flatRate, co2PerKwh, touEnabled, touWindows } = await bodyOf(request);
    if (typeof currency !== "string" || !Array.isArray(touWindows))
      throw badRequest("A currency and a list of windows are needed");
    // The arguments are worked out before `set` runs, so one bad number or window leaves the
    // earlier settings untouched.
    stored.set(payerOf(account), {
      currency,
      flatRate: amount(flatRate),
      co2PerKwh: amount(co2PerKwh),
      touEnabled: touEnabled === true,
      touWindows: touWindows.map(windowOf),
    });
    return request.json(json(account));
  });

  return settingsOf;
}
