import type { Context } from "hono";
import { type Owned, sees } from "../../entities";
import type { Ground } from "../../ground";
import { lazy } from "../../lazy";
import { round } from "../device/signals";
import type { LatLng } from "../town/network";
import { PLACES, type PlaceName } from "./places";
import type { Trackers } from "./trackers";
import { along, wayThrough } from "./way";

export interface Area extends Owned {
  readonly id: string;
  name: string;
  points: readonly LatLng[];
}

export interface Route extends Area {
  corridorM: number;
}

/** As the app writes them: `geofenceIds` is JSON text. */
export type VehicleSettings = Record<string, unknown>;

export type Plans = ReturnType<typeof createPlans>;

const point = ({ lat, lng }: LatLng) => ({ lat: round(lat, 6), lng: round(lng, 6) });

function waypoints(places: readonly PlaceName[]) {
  const way = wayThrough(places);
  const count = Math.ceil(way.km * 4);
  return Array.from({ length: count + 1 }, (_, step) => point(along(way, step / count)));
}

const around = ({ lat, lng }: LatLng, size: number) =>
  [20, 85, 150, 215, 290].map((degrees) => {
    const angle = (degrees * Math.PI) / 180;
    return point({ lat: lat + size * Math.cos(angle), lng: lng + size * Math.sin(angle) });
  });

/** The points come back as JSON text. */
export const planJson = ({ tenantId: _tenant, customerId: _customer, points, ...plan }: Area) => ({
  ...plan,
  points: JSON.stringify(points),
});

/** What the office has laid down for the vehicles: routes, areas, and each one's settings by its device id. */
export function createPlans({ brand, caller, random, people }: Ground, trackers: Trackers) {
  const owner = { tenantId: people.company.tenantId, customerId: people.company.customerId };
  const [northId, harbourId, coldId] = [random.uuid(), random.uuid(), random.uuid()];
  const chilled = trackers.named("Truck 1 Chilled");

  const routes = lazy(() => {
    const points = waypoints([...chilled.vehicle.round[0]!, ...chilled.vehicle.round[1]!.slice(1)]);
    return new Map<string, Route>([
      [northId, { ...owner, id: northId, name: "North round", corridorM: 200, points }],
    ]);
  });
  const areas = new Map<string, Area>([
    [harbourId, { ...owner, id: harbourId, name: "Harbour yard", points: around(PLACES.Harbour, 0.003) }],
    [
      coldId,
      { ...owner, id: coldId, name: "Cold store grounds", points: around(PLACES["Cold store"], 0.0035) },
    ],
  ]);
  const settings = new Map<string, VehicleSettings>([
    [chilled.id, { activeRouteId: northId, geofenceIds: JSON.stringify([coldId]) }],
    [trackers.named("Truck 2 Frozen").id, { geofenceIds: JSON.stringify([harbourId]) }],
  ]);

  const visible = (request: Context, plans: ReadonlyMap<string, Area>) => {
    const account = caller(request);
    return [...plans.values()].filter((plan) => sees(account, plan)).map(planJson);
  };
  brand.get("/api/fleet/routes", (request) => request.json({ routes: visible(request, routes()) }));
  brand.get("/api/fleet/geofences", (request) => request.json({ geofences: visible(request, areas) }));
  brand.get("/api/fleet/vehicles", (request) =>
    request.json({
      vehicles: trackers
        .of(caller(request))
        .flatMap(({ id }) => (settings.has(id) ? [{ deviceId: id, ...settings.get(id) }] : [])),
    }),
  );

  return { routes, areas, settings };
}
