import type { LatLng } from "@/widgets/map/geo";
import type { PlacedVehicle } from "../data/Vehicle";

export type Cluster = readonly [first: PlacedVehicle, ...others: PlacedVehicle[]];

/** In degrees, at every zoom. */
const reach = 0.004;

/**
 * Each vehicle joins the first cluster whose first vehicle is near it, or begins one. The one that people look at
 * stands apart, where it is.
 */
export function clusterVehicles(vehicles: readonly PlacedVehicle[], focusId?: string): Cluster[] {
  const clusters: [PlacedVehicle, ...PlacedVehicle[]][] = [];
  for (const vehicle of vehicles.filter(({ id }) => id !== focusId)) {
    const { lat, lng } = vehicle.position;
    const near = clusters.find(
      (cluster) =>
        Math.abs(cluster[0].position.lat - lat) < reach && Math.abs(cluster[0].position.lng - lng) < reach,
    );
    if (near) near.push(vehicle);
    else clusters.push([vehicle]);
  }
  return [...clusters, ...vehicles.filter(({ id }) => id === focusId).map((vehicle): Cluster => [vehicle])];
}

export const clusterCentroid = (cluster: Cluster): LatLng => ({
  lat: cluster.reduce((sum, { position }) => sum + position.lat, 0) / cluster.length,
  lng: cluster.reduce((sum, { position }) => sum + position.lng, 0) / cluster.length,
});
