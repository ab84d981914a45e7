import { FleetRepository } from "./FleetRepository";
import { extendTrails, type Trails } from "./trails";
import type { Vehicle } from "./Vehicle";
import { serverNow } from "@/utils/serverTime";

export interface Fleet {
  readonly vehicles: readonly Vehicle[];
  readonly trails: Trails;
  readonly loadedAt: number;
  /** When all devices were last searched for vehicles. Undefined where the next load does so, too. */
  readonly searchedAt: number | undefined;
}

/** After a longer pause a trail would cut across the town, so it starts anew. */
const longestPause = 60_000;

const searchAgainAfter = 60_000;

/** The fleet as it is now. Among thousands of devices, most loads only ask about those known to be vehicles. */
export async function fetchFleet(
  client: Parameters<typeof FleetRepository.fetchVehicles>[0],
  before: Fleet | undefined,
  signal?: AbortSignal,
): Promise<Fleet> {
  const { searchedAt = -Infinity, vehicles: last = [] } = before ?? {};
  const begunAt = serverNow();
  const known =
    last.length > 0 && begunAt - searchedAt < searchAgainAfter ? last.map(({ id }) => id) : undefined;
  const { vehicles, pages } = await FleetRepository.fetchVehicles(client, signal, known);

  const loadedAt = serverNow();
  const goesOn = before && loadedAt - before.loadedAt < longestPause;
  return {
    vehicles,
    trails: extendTrails(goesOn ? before.trails : undefined, vehicles),
    loadedAt,
    searchedAt: known ? searchedAt : pages > 1 ? begunAt : undefined,
  };
}
