import type { JsonObject, OvStorage } from "@kestrin/client";
import * as read from "@/utils/read";
import { round } from "@/utils/round";
import type { KestrinBackend } from "@/utils/services/brand/KestrinBackend";
import { readLocalTariff, type LocalTariff } from "./localTariff";

/** Hours with a price of their own. They may overlap, and may run over midnight. */
export type TouWindow = Readonly<ReturnType<typeof readWindow>>;

export interface Tariff extends LocalTariff {
  readonly touEnabled: boolean;
  readonly touWindows: readonly TouWindow[];
}

export const defaultTariff: Tariff = {
  currency: "INR",
  rate: 8,
  co2: 0.71,
  touEnabled: false,
  touWindows: [],
};

export const eveningWindow = ({ rate }: Tariff): TouWindow => ({
  from: 18,
  to: 22,
  rate: round(rate * 1.5, 2),
});

/** The tariff as stored on this phone. */
export async function tariffOnPhone(storage: OvStorage, unset = defaultTariff.rate): Promise<Tariff> {
  const {
    currency = defaultTariff.currency,
    rate = unset,
    co2 = defaultTariff.co2,
  } = await readLocalTariff(storage);
  return { ...defaultTariff, currency, rate, co2 };
}

const readWindow = ({ from, to, rate }: JsonObject) => ({
  from: read.decimal(from) ?? 0,
  /** Up to 24. */
  to: read.decimal(to) ?? 0,
  rate: read.decimal(rate) ?? 0,
});

/**
 * The backend's settings, completed by those of the phone. Undefined for settings without an id, which were never
 * saved.
 */
export function withSettings(onPhone: Tariff, reply: unknown): Tariff | undefined {
  const settings = read.object(read.memberIn(reply, "settings"));
  if (settings["id"] == null) return undefined;
  return {
    currency: read.asText(settings["currency"]) ?? onPhone.currency,
    rate: read.decimal(settings["flatRate"]) ?? onPhone.rate,
    co2: read.decimal(settings["co2PerKwh"]) ?? onPhone.co2,
    touEnabled: settings["touEnabled"] === true,
    // Sent as a list, but returned as its JSON text.
    touWindows: read.records(read.json(settings["touWindows"]), readWindow),
  };
}

/** Nothing where nobody has saved any. */
export const fetchTariff = async (backend: KestrinBackend, storage: OvStorage): Promise<Tariff | undefined> =>
  withSettings(await tariffOnPhone(storage), await backend.get("/api/energy/settings"));

/** @public The tariff for a summary on other pages. Its rate is 0 if nobody has set one. */
export async function fetchSetTariff(backend: KestrinBackend, storage: OvStorage): Promise<Tariff> {
  const onPhone = await tariffOnPhone(storage, 0);
  try {
    return withSettings(onPhone, await backend.get("/api/energy/settings")) ?? onPhone;
  } catch (error) {
    // Somebody may have set one on another phone.
    if (onPhone.rate === 0) throw error;
    return onPhone;
  }
}

export const putTariff = (backend: KestrinBackend, { currency, rate, co2, touEnabled, touWindows }: Tariff) =>
  backend.put("/api/energy/settings", { currency, flatRate: rate, co2PerKwh: co2, touEnabled, touWindows });
