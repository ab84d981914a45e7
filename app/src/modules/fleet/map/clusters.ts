import type { LatLng } from "@/widgets/map/geo";
import type { PlacedVehicle } from "../data/Vehicle";

export type Cluster = readonly [first: PlacedVehicle, ...others: PlacedVehicle[]];

/**
 * Vehicles closer than this, in degrees, form a cluster. In a town it shrinks with each zoom level, to about a marker's
 * width. From level 18, the closest that a tap on a cluster zooms to, only those at the same place do.
 */
export const reachAt = (zoom: number): number => {
  const level = Math.round(zoom);
  return level >= 18 ? 0.00001 : 0.004 / 2 ** Math.max(0, level - 14);
};

/**
 * Each vehicle joins the first cluster whose first vehicle is near it, or starts one. The located vehicle stays alone.
 */
export function clusterVehicles(
  vehicles: readonly PlacedVehicle[],
  reach: number,
  located?: string,
): Cluster[] {
  const clusters: [PlacedVehicle, ...PlacedVehicle[]][] = [];
  for (const vehicle of vehicles) {
    const { lat, lng } = vehicle.position;
    const isAlone = vehicle.id === located;
    const near = clusters.find(
      (cluster) =>
        !isAlone &&
        cluster[0].id !== located &&
        Math.abs(cluster[0].position.lat - lat) < reach &&
        Math.abs(cluster[0].position.lng - lng) < reach,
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
