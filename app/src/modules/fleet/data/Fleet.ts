import { serverNow } from "@/utils/serverTime";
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

/** So many are looked up as a page opens. Among more, nobody would find them on the map. */
const mostLost = 20;

/** In a tunnel a tracker sees no satellites and tells no place. It stays at its last one, in grey. */
const atLastPlace = async (client: Client, vehicles: readonly Vehicle[], before: Fleet | undefined) => {
  const lost = vehicles.filter(({ position, lastTs }) => !position && lastTs !== undefined);
  const places = new Map(before?.vehicles.map(({ id, position }) => [id, position]));
  const lookUp = async ({ id, lastTs = 0 }: Vehicle) => {
    places.set(id, (await lastPlace(client, id, lastTs).catch(() => null)) ?? undefined);
  };
  if (!before) await Promise.all(lost.slice(0, mostLost).map(lookUp));
  return vehicles.map((vehicle) =>
    lost.includes(vehicle) ? { ...vehicle, position: places.get(vehicle.id) } : vehicle,
  );
};

type Client = Parameters<typeof FleetRepository.fetchVehicles>[0];

/** The fleet as it is now: the vehicles among all devices, or among those with the ids `known`. */
export async function fetchFleet(
  client: Client,
  before: Fleet | undefined,
  signal?: AbortSignal,
  known?: readonly string[],
): Promise<Fleet> {
  const heard = await FleetRepository.fetchVehicles(client, signal, known);
  const vehicles = await atLastPlace(client, heard, before);
  const loadedAt = serverNow();
  const goesOn = before && loadedAt - before.loadedAt < longestPause;
  return { vehicles, trails: extendTrails(goesOn ? before.trails : undefined, vehicles), loadedAt };
}
