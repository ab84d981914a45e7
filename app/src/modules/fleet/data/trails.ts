import type { LatLng } from "@/widgets/map/geo";
import type { Vehicle } from "./Vehicle";

/** Where each vehicle was at the last loads, the oldest first. */
export type Trails = ReadonlyMap<string, readonly LatLng[]>;

const longest = 40;

/** A vehicle that is no longer listed loses its trail. */
export const extendTrails = (trails: Trails | undefined, vehicles: readonly Vehicle[]): Trails =>
  new Map(
    vehicles.map(({ id, position }) => {
      const trail = trails?.get(id) ?? [];
      return [id, position ? [...trail, position].slice(-longest) : trail];
    }),
  );
