import type { LatLng } from "@/widgets/map/geo";
import { FleetRepository } from "./FleetRepository";

const day = 86_400_000;

/** @public The last position of a tracker that has had no satellites since, or null. Its clock may be hours ahead. */
export const lastPlace = async (
  client: Parameters<typeof FleetRepository.fetchTrip>[0],
  deviceId: string,
  lastTs: number,
): Promise<LatLng | null> =>
  (await FleetRepository.fetchTrip(client, deviceId, lastTs - day, lastTs + day)).at(-1) ?? null;
