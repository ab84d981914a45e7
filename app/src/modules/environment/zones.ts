import type { JsonObject } from "@kestrin/client";
import * as read from "@/utils/read";
import type { Location } from "./Location";

/** The ids of each zone's devices by its name. Ids of devices that aren't loaded stay. */
export type ZoneMap = ReadonlyMap<string, readonly string[]>;

const isZone = ([, ids]: [string, unknown]) => Array.isArray(ids ?? []);

export const readZones = (stored: JsonObject): ZoneMap =>
  new Map(
    Object.entries(stored)
      .filter(isZone)
      .map(([name, ids]) => [name, read.list(ids).map(String)]),
  );

/** Stored members that aren't zones to this app are left as they are. */
export const writeZones = (stored: JsonObject, zones: ZoneMap): JsonObject =>
  Object.fromEntries([...Object.entries(stored).filter((member) => !isZone(member)), ...zones]);

export const locationsIn = (ids: readonly string[], locations: readonly Location[]) =>
  locations.filter(({ id }) => ids.includes(id));
