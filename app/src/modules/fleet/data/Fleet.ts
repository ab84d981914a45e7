import { serverNow } from "@/utils/serverTime";
import type { LatLng } from "@/widgets/map/geo";
import { FleetRepository } from "./FleetRepository";
import { lastPlace } from "./lastPlace";
import { extendTrails, type Trails } from "./trails";
import type { Vehicle } from "./Vehicle";

export interface Fleet {
  readonly vehicles: readonly Vehicle[];
  readonly trails: Trails;
  readonly loadedAt: number;
}

/** After a longer pause a trail would cut across the town, so it starts anew. */
const longestPause = 60_000;

/** At most this many are looked up when a page opens. With more, nobody would find them on the map. */
const mostLost = 20;

/** In a tunnel a tracker has no satellites and reports no position. The map keeps its last one, in grey. */
const isLost = ({ position, lastTs }: Vehicle) => !position && lastTs !== undefined;

type Places = ReadonlyMap<string, LatLng | undefined>;

export const atLastPlaces = (vehicles: readonly Vehicle[], places: Places) =>
  vehicles.map((vehicle) => (isLost(vehicle) ? { ...vehicle, position: places.get(vehicle.id) } : vehicle));

/**
 * For vehicles that were lost before the page opened. Each needs a day of readings, so the list doesn't wait for it.
 */
export async function fetchLastPlaces(client: Client, { vehicles }: Fleet): Promise<Places> {
  const lookUp = async ({ id, lastTs = 0 }: Vehicle) =>
    [id, (await lastPlace(client, id, lastTs).catch(() => null)) ?? undefined] as const;
  return new Map(await Promise.all(vehicles.filter(isLost).slice(0, mostLost).map(lookUp)));
}

type Client = Parameters<typeof FleetRepository.fetchVehicles>[0];

/** The fleet as it is now: the vehicles among all devices, or among those with these ids. */
export async function fetchFleet(
  client: Client,
  known: () => Fleet | undefined,
  signal?: AbortSignal,
  ids?: readonly string[],
): Promise<Fleet> {
  const heard = await FleetRepository.fetchVehicles(client, signal, ids);
  const before = known();
  const vehicles = atLastPlaces(heard, new Map(before?.vehicles.map(({ id, position }) => [id, position])));
  const loadedAt = serverNow();
  const goesOn = before && loadedAt - before.loadedAt < longestPause;
  return { vehicles, trails: extendTrails(goesOn ? before.trails : undefined, vehicles), loadedAt };
}
