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

/** The ids travel in the address, and servers refuse one that is longer than 8 kB. */
const most = 150;

export async function fetchCycle(
  backend: KestrinBackend,
  deviceIds: readonly string[],
): Promise<Cycle | null> {
  const query = { deviceIds: deviceIds.slice(0, most).join(","), days: 45 };
  const [reply, others] = await Promise.all([
    backend.get(withQuery("/api/energy/summary", query)),
    deviceIds.length > most ? fetchCycle(backend, deviceIds.slice(most)) : null,
  ]);
  const cycle = read.memberIn(reply, "cycle");
  if (!isObject(cycle)) return others;
  const sum = (name: "kwh" | "cost" | "projectedCost") =>
    (read.decimal(cycle[name]) ?? 0) + (others?.[name] ?? 0);
  return {
    kwh: sum("kwh"),
    cost: sum("cost"),
    projectedCost: sum("projectedCost"),
    overBudget: cycle["overBudget"] === true || others?.overBudget === true,
  };
}
