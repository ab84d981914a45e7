import type { OvStorage } from "@kestrin/client";
import * as read from "@/utils/read";

const localTariffKey = "kestrin_energy_tariff";

export const currencySymbols = new Map([
  ["INR", "₹"],
  ["USD", "$"],
  ["EUR", "€"],
  ["GBP", "£"],
]);

/** @public Stands directly before an amount. Other currencies have none. */
export const currencySymbol = (code = ""): string => currencySymbols.get(code) ?? "";

/** The part of the tariff that the phone keeps. */
export interface LocalTariff {
  readonly currency: string;
  /** The flat price of a kWh. */
  readonly rate: number;
  /** Kilograms for a kWh. */
  readonly co2: number;
}

/** What was last saved on this phone, as far as it can be read. Never fails. */
export async function readLocalTariff(storage: OvStorage) {
  const stored = read.object(read.json(await storage.getItem(localTariffKey).catch(() => undefined)));
  return {
    currency: read.asText(stored["currency"]),
    rate: read.decimal(stored["rate"]),
    co2: read.decimal(stored["co2"]),
  };
}

/** Only a copy: the backend has the tariff, so a failure here is no loss. */
export const writeLocalTariff = (storage: OvStorage, { currency, rate, co2 }: LocalTariff) =>
  storage.setItem(localTariffKey, JSON.stringify({ currency, rate, co2 })).catch(() => undefined);
