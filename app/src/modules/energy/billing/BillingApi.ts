import { isObject } from "@kestrin/client";
import * as read from "@/utils/read";
import { withQuery } from "@/utils/requests";
import type { KestrinBackend } from "@/utils/services/brand/KestrinBackend";

/** The billing cycle so far, as the backend prices it. */
export interface Cycle {
  readonly kwh: number;
  readonly cost: number;
  readonly projectedCost: number;
  readonly overBudget: boolean;
}

export async function fetchCycle(
  backend: KestrinBackend,
  deviceIds: readonly string[],
): Promise<Cycle | null> {
  const query = { deviceIds: deviceIds.join(","), days: 45 };
  const cycle = read.memberIn(await backend.get(withQuery("/api/energy/summary", query)), "cycle");
  if (!isObject(cycle)) return null;
  return {
    kwh: read.decimal(cycle["kwh"]) ?? 0,
    cost: read.decimal(cycle["cost"]) ?? 0,
    projectedCost: read.decimal(cycle["projectedCost"]) ?? 0,
    overBudget: cycle["overBudget"] === true,
  };
}
