import type { LatLng } from "@/widgets/map/geo";
import type { PlacedVehicle } from "../data/Vehicle";

export type Cluster = readonly [first: PlacedVehicle, ...others: PlacedVehicle[]];

/** In degrees, at every zoom. */
const reach = 0.004;

/** Each vehicle joins the first cluster whose first vehicle is near it, or begins one. */
export function clusterVehicles(vehicles: readonly PlacedVehicle[]): Cluster[] {
  const clusters: [PlacedVehicle, ...PlacedVehicle[]][] = [];
  for (const vehicle of vehicles) {
    const { lat, lng } = vehicle.position;
    const near = clusters.find(
      (cluster) =>
        Math.abs(cluster[0].position.lat - lat) < reach && Math.abs(cluster[0].position.lng - lng) < reach,
    );
    if (near) near.push(vehicle);
    else clusters.push([vehicle]);
  }
  return clusters;
}

export const clusterCentroid = (cluster: Cluster): LatLng => ({
  lat: cluster.reduce((sum, { position }) => sum + position.lat, 0) / cluster.length,
  lng: cluster.reduce((sum, { position }) => sum + position.lng, 0) / cluster.length,
});
