import { FleetRepository } from "./FleetRepository";
import { extendTrails, type Trails } from "./trails";
import type { Vehicle } from "./Vehicle";
import { serverNow } from "@/utils/serverTime";

export interface Fleet {
  readonly vehicles: readonly Vehicle[];
  readonly trails: Trails;
  readonly loadedAt: number;
}

/** After a longer pause a trail would cut across the town, so it starts anew. */
const longestPause = 60_000;

/** The fleet as it is now: the vehicles among all devices, or among those with the ids `known`. */
export async function fetchFleet(
  client: Parameters<typeof FleetRepository.fetchVehicles>[0],
  before: Fleet | undefined,
  signal?: AbortSignal,
  known?: readonly string[],
): Promise<Fleet> {
  const vehicles = await FleetRepository.fetchVehicles(client, signal, known);
  const loadedAt = serverNow();
  const goesOn = before && loadedAt - before.loadedAt < longestPause;
  return { vehicles, trails: extendTrails(goesOn ? before.trails : undefined, vehicles), loadedAt };
}
