import type { LatLng } from "@/widgets/map/geo";
import { FleetRepository } from "./FleetRepository";

const day = 86_400_000;

/** @public Where a tracker was that has seen no satellites since; null where nobody knows. Its clock may be hours ahead. */
export const lastPlace = async (
  client: Parameters<typeof FleetRepository.fetchTrip>[0],
  deviceId: string,
  lastTs: number,
): Promise<LatLng | null> =>
  (await FleetRepository.fetchTrip(client, deviceId, lastTs - day, lastTs + day)).at(-1) ?? null;
