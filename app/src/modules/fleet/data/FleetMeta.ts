import type { JsonObject } from "@kestrin/client";
import * as read from "@/utils/read";
import type { KestrinBackend } from "@/utils/services/brand/KestrinBackend";
import type { LatLng } from "@/widgets/map/geo";

type Backend = Pick<KestrinBackend, "get">;

/** A polygon that the backend watches. */
export interface FleetArea {
  readonly id: string;
  readonly name: string;
  /** None where they can't be read. */
  readonly points: readonly LatLng[];
}

export interface FleetRoute extends FleetArea {
  readonly corridorM: number;
}

/** What the office has laid down for one vehicle. */
export interface VehiclePlan {
  readonly route: FleetRoute | undefined;
  readonly areas: readonly FleetArea[];
}

/** They go out as a list and come back as JSON text. With one missing they would make another shape. */
const readPoints = (value: unknown): LatLng[] => {
  const sent = read.list(read.json(value));
  const points = read.records(sent, (json) => {
    const [lat, lng] = [read.decimal(json["lat"]), read.decimal(json["lng"])];
    return lat === undefined || lng === undefined ? undefined : { lat, lng };
  });
  return points.length === sent.length ? points : [];
};

const readArea = (json: JsonObject): FleetArea | undefined => {
  const id = read.asText(json["id"]);
  return id === undefined
    ? undefined
    : { id, name: read.asText(json["name"]) ?? "", points: readPoints(json["points"]) };
};

const readRoute = (json: JsonObject): FleetRoute | undefined => {
  const area = readArea(json);
  return area && { ...area, corridorM: read.decimal(json["corridorM"]) ?? 150 };
};

/** The `geofenceIds` of a vehicle's settings, which are JSON text. */
export const readAreaIds = (value: unknown): string[] =>
  read.list(read.json(value)).flatMap((id) => read.asText(id) ?? []);

const fetchList = async (backend: Backend, name: "vehicles" | "routes" | "geofences") => {
  const list = read.objectOrFail(await backend.get(`/api/fleet/${name}`))[name] ?? [];
  if (!Array.isArray(list)) throw new Error(`The ${name} are no list`);
  return read.objects(list);
};

export const fetchRoutes = async (backend: Backend) =>
  read.records(await fetchList(backend, "routes"), readRoute);

export const fetchAreas = async (backend: Backend) =>
  read.records(await fetchList(backend, "geofences"), readArea);

/** The plan of each vehicle that has settings, by its id. */
export async function fetchFleetMeta(backend: Backend): Promise<ReadonlyMap<string, VehiclePlan>> {
  const [vehicles, routes, areas] = await Promise.all([
    fetchList(backend, "vehicles"),
    fetchRoutes(backend),
    fetchAreas(backend),
  ]);
  return new Map(
    vehicles.map((json) => {
      const areaIds = readAreaIds(json["geofenceIds"]);
      const route = routes.find(({ id }) => id === read.asText(json["activeRouteId"]));
      return [
        read.asText(json["deviceId"]) ?? "",
        { route, areas: areas.filter(({ id }) => areaIds.includes(id)) },
      ];
    }),
  );
}
