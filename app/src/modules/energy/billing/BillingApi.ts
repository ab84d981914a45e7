import { isObject } from "@kestrin/client";
import * as read from "@/utils/read";
import { path, withQuery } from "@/utils/requests";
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
  const { cycle } = read.objectOrFail(
    await backend.get(withQuery("/api/energy/summary", { deviceIds: deviceIds.join(","), days: 45 })),
  );
  if (!isObject(cycle)) return null;
  return {
    kwh: read.decimal(cycle["kwh"]) ?? 0,
    cost: read.decimal(cycle["cost"]) ?? 0,
    projectedCost: read.decimal(cycle["projectedCost"]) ?? 0,
    overBudget: cycle["overBudget"] === true,
  };
}

export interface EnergyAlert {
  readonly id: string;
  readonly type: string;
  readonly message: string;
}

/** Those that nobody has acknowledged. */
export const fetchAlerts = async (backend: KestrinBackend): Promise<EnergyAlert[]> =>
  read.records(
    read.objectOrFail(await backend.get("/api/energy/alerts?unack=1&limit=20"))["alerts"],
    (json) => {
      const id = read.asText(json["id"]);
      const type = read.text(json["type"]) ?? "";
      return id === undefined ? undefined : { id, type, message: read.asText(json["message"]) ?? type };
    },
  );

export const ackAlert = (backend: KestrinBackend, id: string) =>
  backend.post(path`/api/energy/alerts/${id}/ack`);

export const ackAllAlerts = (backend: KestrinBackend) => backend.post("/api/energy/alerts/ack-all");
