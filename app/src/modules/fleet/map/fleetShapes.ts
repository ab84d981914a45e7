import { Ks } from "@/config/themes";
import type { LatLng } from "@/widgets/map/geo";
import type { MapShape } from "@/widgets/map/shapes";
import type { VehiclePlan } from "../data/FleetMeta";
import type { Geofence } from "../data/Geofence";
import type { Trails } from "../data/trails";
import { Vehicle } from "../data/Vehicle";

const { violet, teal, success } = Ks.palette;

/** What the map shows of one vehicle, from bottom to top. */
export const overlayShapes = (
  zones: readonly Geofence[] = [],
  trip: readonly LatLng[] = [],
  { route, areas }: VehiclePlan = { route: undefined, areas: [] },
): MapShape[] => [
  ...zones.map(({ center, radiusM }) => ({
    circle: center,
    radius: radiusM,
    width: 2,
    opacity: 0.7,
    fill: 0.12,
  })),
  { line: trip, width: 4, opacity: 0.85 },
  ...(route?.points ?? []).map((circle) => ({
    circle,
    radius: route!.corridorM,
    color: violet,
    width: 1,
    opacity: 0.3,
    fill: 0.08,
  })),
  { line: route?.points ?? [], color: violet, width: 3, opacity: 0.7 },
  ...areas.map(({ points }) => ({ polygon: points, color: teal, width: 2, opacity: 0.55, fill: 0.08 })),
];

/** The trails of those that move, fading toward their past. Pieces that are equally faint make one shape. */
export function trailShapes(vehicles: readonly Vehicle[], trails: Trails | undefined): MapShape[] {
  const pieces = new Map<number, LatLng[][]>();
  for (const { id } of vehicles.filter(Vehicle.isMoving)) {
    const trail = trails?.get(id) ?? [];
    for (let end = 1; end < trail.length; end++) {
      const opacity = (end / trail.length) * 0.55 + 0.1;
      if (!pieces.has(opacity)) pieces.set(opacity, []);
      pieces.get(opacity)!.push(trail.slice(end - 1, end + 1));
    }
  }
  return [...pieces].map(([opacity, lines]) => ({ lines, color: success, width: 3, opacity }));
}
