/*
 * Turns fleet data into the plain shapes that the map widget draws. `overlayShapes` flattens
 * zones, trip, route and areas into one array, whose order is the stacking order. Two zones, a
 * trip, a route of three points and one area give 2 + 1 + 3 + 1 + 1 = 8 shapes. The two lines are
 * there even when empty. `movingTrails` gives one entry per moving vehicle, empty if it has no
 * trail yet.
 */
import { Ks } from "@/config/themes";
import type { LatLng } from "@/widgets/map/geo";
import type { MapShape, MapTrails } from "@/widgets/map/shapes";
import type { VehiclePlan } from "../data/FleetMeta";
import type { Geofence } from "../data/Geofence";
import type { Trails } from "../data/trails";
import { Vehicle } from "../data/Vehicle";

const { violet, teal } = Ks.palette;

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

/** A parked vehicle shows no trail, but keeps it. */
export const movingTrails = (vehicles: readonly Vehicle[], trails: Trails | undefined): MapTrails =>
  vehicles.filter(Vehicle.isMoving).map(({ id }) => trails?.get(id) ?? []);
