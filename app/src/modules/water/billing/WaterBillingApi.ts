/*
 * Reads and writes the water tariff and reads the running bill through the backend's JSON
 * endpoints. Replies are treated as untyped: each field passes through a `read` helper and gets a
 * fallback, so callers receive complete objects. A missing tariff or a bill without days is
 * reported as undefined or null instead of being filled with defaults.
 */
import { isObject, type JsonObject } from "@kestrin/client";
import * as read from "@/utils/read";
import type { KestrinBackend } from "@/utils/services/brand/KestrinBackend";

export type WaterTariff = Readonly<ReturnType<typeof readTariff>>;

/**
 * Also builds the default tariff: from an empty object every field takes its fallback, giving INR,
 * 25 per kL, no fixed charge, tax or budget, and cycle day 1. A stored 0 survives, since `??`
 * replaces only null and undefined.
 */
const readTariff = (json: JsonObject) => ({
  currency: read.text(json["currency"]) ?? "INR",
  ratePerKl: read.numeric(json["ratePerKl"]) ?? 25,
  fixedCharge: read.numeric(json["fixedCharge"]) ?? 0,
  taxPct: read.numeric(json["taxPct"]) ?? 0,
  /** 0 for none. */
  budget: read.numeric(json["budget"]) ?? 0,
  /** The day of the month on which a cycle starts. */
  cycleDay: read.whole(read.numeric(json["cycleDay"])) ?? 1,
});

export const defaultWaterTariff = readTariff({});

/** Undefined if nobody has set one. */
export async function fetchWaterTariff(backend: KestrinBackend): Promise<WaterTariff | undefined> {
  const tariff = read.memberIn(await backend.get("/api/water/tariff"), "tariff");
  return isObject(tariff) ? readTariff(tariff) : undefined;
}

export const putWaterTariff = (backend: KestrinBackend, tariff: WaterTariff) =>
  backend.put("/api/water/tariff", { ...tariff });

/** The cycle so far, as the backend prices it. */
export interface Bill {
  readonly usageL: number;
  readonly cost: number;
  readonly projectedUsageL: number;
  readonly projectedCost: number;
  readonly budget: number;
  readonly overBudget: boolean;
}

/** Null until the backend has a day to bill. */
export async function fetchBill(backend: KestrinBackend): Promise<Bill | null> {
  const reply = await backend.get("/api/water/summary?days=31");
  // Without this check an empty summary would turn into a bill of zeros, because every amount
  // below falls back to 0.
  if (read.objectsIn(reply, "days").length === 0) return null;
  const cycle = read.object(read.memberIn(reply, "cycle"));
  return {
    usageL: read.numeric(cycle["usageL"]) ?? 0,
    cost: read.numeric(cycle["cost"]) ?? 0,
    projectedUsageL: read.numeric(cycle["projectedUsageL"]) ?? 0,
    projectedCost: read.numeric(cycle["projectedCost"]) ?? 0,
    budget: read.numeric(cycle["budget"]) ?? 0,
    overBudget: cycle["overBudget"] === true,
  };
}
