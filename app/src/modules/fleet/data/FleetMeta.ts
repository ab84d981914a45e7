import type { JsonObject } from "@kestrin/client";
import * as read from "@/utils/read";
import { withQuery, type Query } from "@/utils/requests";
import { round } from "@/utils/round";
import type { KestrinBackend } from "@/utils/services/brand/KestrinBackend";
import type { LatLng } from "@/widgets/map/geo";

type Backend = Pick<KestrinBackend, "get">;

/** What a route and an area have in common. */
export interface Drawing {
  readonly id: string;
  readonly name: string;
  /** None where they can't be read. */
  readonly points: readonly LatLng[];
  /** How many are stored, readable or not. */
  readonly pointCount: number;
}

/** A polygon that the backend watches. */
export interface FleetArea extends Drawing {
  /** 0 alerts on the way in, 1 on the way out, 2 on both. */
  readonly trigger: number;
}

export interface FleetRoute extends Drawing {
  /** A whole number, as it is sent. */
  readonly corridorM: number;
}

/** The route and the areas assigned to one vehicle. */
export interface VehiclePlan {
  readonly route: FleetRoute | undefined;
  readonly areas: readonly FleetArea[];
}

/** Sent as a list, but returned as JSON text. All or none: with a point missing the shape would be wrong. */
const readPoints = (sent: readonly unknown[]): LatLng[] => {
  const points = read.records(sent, (json) => {
    const [lat, lng] = [read.decimal(json["lat"]), read.decimal(json["lng"])];
    return lat === undefined || lng === undefined ? undefined : { lat, lng };
  });
  return points.length === sent.length ? points : [];
};

const readDrawing = (json: JsonObject): Drawing | undefined => {
  const id = read.asText(json["id"]);
  if (id === undefined) return undefined;
  const sent = read.list(read.json(json["points"]));
  return { id, name: read.asText(json["name"]) ?? "", points: readPoints(sent), pointCount: sent.length };
};

const readArea = (json: JsonObject): FleetArea | undefined => {
  const drawing = readDrawing(json);
  return drawing && { ...drawing, trigger: read.whole(json["trigger"]) ?? 2 };
};

const readRoute = (json: JsonObject): FleetRoute | undefined => {
  const drawing = readDrawing(json);
  return drawing && { ...drawing, corridorM: round(read.decimal(json["corridorM"]) ?? 150) };
};

/** Most replies hold their list under the last part of the address. */
export const fetchList = async (backend: Backend, name: string, query: Query = {}) =>
  read.objectsIn(await backend.get(withQuery(`/api/fleet/${name}`, query)), name);

export const fetchRoutes = async (backend: Backend) =>
  read.records(await fetchList(backend, "routes"), readRoute);

export const fetchAreas = async (backend: Backend) =>
  read.records(await fetchList(backend, "geofences"), readArea);

export async function fetchFleetMeta(backend: Backend): Promise<ReadonlyMap<string, VehiclePlan>> {
  const [vehicles, routes, areas] = await Promise.all([
    fetchList(backend, "vehicles"),
    fetchRoutes(backend),
    fetchAreas(backend),
  ]);
  return new Map(
    vehicles.map((json) => {
      const areaIds = read.asTexts(json["geofenceIds"]) ?? [];
      const route = routes.find(({ id }) => id === read.asText(json["activeRouteId"]));
      return [
        read.asText(json["deviceId"]) ?? "",
        { route, areas: areas.filter(({ id }) => areaIds.includes(id)) },
      ];
    }),
  );
}
