import { isObject, type JsonObject } from "@kestrin/client";
import * as read from "@/utils/read";
import { withQuery } from "@/utils/requests";
import type { KestrinBackend } from "@/utils/services/brand/KestrinBackend";

/** The ids travel in the address, and servers refuse one that is longer than 8 kB. */
const most = 150;

/** The billing cycle so far, as the backend prices it. */
export const fetchCycle = async (backend: KestrinBackend, deviceIds: readonly string[]) => {
  const parts = Math.max(1, Math.ceil(deviceIds.length / most));
  const replies = Array.from({ length: parts }, (_, at) => {
    const ids = deviceIds.slice(at * most, (at + 1) * most).join(",");
    return backend.get(withQuery("/api/energy/summary", { deviceIds: ids, days: 45 }));
  });
  const cycles = (await Promise.all(replies)).map((reply) => read.memberIn(reply, "cycle")).filter(isObject);
  const sum = (name: string) => cycles.reduce((all, cycle) => all + (read.decimal(cycle[name]) ?? 0), 0);
  const projectedCost = sum("projectedCost");
  /** Each part may be within the budget that all of them exceed. */
  const isOver = ({ overBudget, budget }: JsonObject) =>
    overBudget === true || (parts > 1 && projectedCost > (read.decimal(budget) ?? Infinity));
  return cycles.length === 0
    ? null
    : { kwh: sum("kwh"), cost: sum("cost"), projectedCost, overBudget: cycles.some(isOver) };
};
