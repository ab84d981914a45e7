import {
  attributeKey,
  DeviceId,
  entityTypeFilter,
  fieldKey,
  getValueAsString,
  timeSeriesKey,
  isObject,
  newestFirst,
  type EntityFilter,
  type JsonObject,
  type OrvantaClient,
} from "@kestrin/client";
import { allPages } from "@/utils/allPages";
import { byLowerCase } from "@/utils/byLowerCase";
import { soundTime } from "@/utils/known";
import * as read from "@/utils/read";
import { sameJson } from "@/utils/sameJson";
import { callDevice, isEmptyReply } from "@/utils/services/device/callDevice";
import { isDeviceNo, isRefused, when } from "@/utils/services/failure/failureOf";
import { placeOf, type LatLng } from "@/widgets/map/geo";
import { Geofence, numberIfThere } from "./Geofence";
import { obdKeys, ObdSnapshot } from "./ObdSnapshot";
import { Vehicle, vehicleKeys } from "./Vehicle";

type Client = Pick<OrvantaClient, "getAttributeService" | "getDeviceService" | "getEntityQueryService">;

export const fleetKeys = {
  vehicles: ["fleet", "vehicles"],
  /** Routes, areas and which vehicle has which. Whatever changes one of them reloads this. */
  meta: ["fleet", "meta"],
  /** Something that is loaded for one vehicle. */
  of: (deviceId: string, ...what: readonly unknown[]) => ["fleet", "vehicle", deviceId, ...what],
} as const;

/** A tracker's messages have room for no more. */
const zonesAtATime = 3;
const mostZonePages = 32;

const vehicleQuery = (page: number, entityFilter: EntityFilter) => ({
  entityFilter,
  entityFields: ["name", "label"].map(fieldKey),
  latestValues: [...vehicleKeys.map(timeSeriesKey), ...["device_info", "lastActivityTime"].map(attributeKey)],
  pageLink: { pageSize: 1000, page, sortOrder: newestFirst },
});

const configCall = (client: Client, deviceId: string, method: string, params: JsonObject) =>
  callDevice(client, deviceId, { method, params, timeout: 15_000, refusedBy: "settings" });

/** Without the state that the tracker reports along with the settings. */
const settingsOf = ({ inside: _reported, ...zone }: JsonObject) => zone;

const isSameZone = (one: JsonObject, other: JsonObject) => sameJson(settingsOf(one), settingsOf(other));

/** The lists of trackers that may have more zones than they tell. */
const firstOnes = new WeakSet<readonly JsonObject[]>();

/** As the tracker has them, unknown keys included. */
async function fetchGeofenceZonesRaw(client: Client, deviceId: string): Promise<JsonObject[]> {
  const zones: JsonObject[] = [];
  let total: number | undefined;
  for (let page = 0; page < mostZonePages; page++) {
    const params = { section: "geofence", offset: zones.length, limit: zonesAtATime };
    // A tracker that reports no total may refuse a second page.
    const mayEnd = total === undefined && zones.length > 0;
    const reply = read.object(
      await configCall(client, deviceId, "getConfig", params).catch(
        when((error) => mayEnd && isDeviceNo(error), {}),
      ),
    );
    const told = numberIfThere(reply["total"]);
    if (told !== undefined) total = Math.trunc(told);
    if (!Array.isArray(reply["zones"])) {
      if (mayEnd) break;
      throw new Error(read.asText(reply["msg"]) ?? "Device did not return geofences");
    }
    const more = read.objects(reply["zones"]);
    if (more.length === 0) {
      total ??= zones.length;
      break;
    }
    // Some return the first page again.
    if (zones.length > 0 && more.every((zone) => zones.some((known) => isSameZone(zone, known)))) break;
    zones.push(...more);
    if (zones.length >= (total ?? Infinity)) break;
  }
  if (total === undefined ? zones.length === zonesAtATime : zones.length < total) firstOnes.add(zones);
  return zones;
}

/** @public What the platform and the trackers know of the fleet. When a tracker refuses, it throws a `DeviceRefusal`. */
export const FleetRepository = {
  /** Sorted by name: the vehicles among the devices with the ids `known`, or among all. */
  async fetchVehicles(client: Client, signal?: AbortSignal, known?: readonly string[]) {
    const filter: EntityFilter = known
      ? { type: "entityList", entityType: "DEVICE", entityList: known }
      : entityTypeFilter("DEVICE");
    const load = (page: number) => {
      signal?.throwIfAborted();
      return client.getEntityQueryService().findEntityDataByQuery(vehicleQuery(page, filter));
    };
    const rows = await allPages(load, ({ entityId }) => entityId.id);
    return rows.flatMap((row) => Vehicle.fromRow(row) ?? []).toSorted(byLowerCase(({ name }) => name));
  },

  async fetchObd(client: Client, deviceId: string): Promise<ObdSnapshot> {
    const entries = await client.getAttributeService().getLatestTimeseries(DeviceId(deviceId), obdKeys);
    return ObdSnapshot.fromLatest(
      Object.fromEntries(entries.map((entry) => [entry.key, getValueAsString(entry)])),
      Math.max(0, ...entries.map(({ ts }) => soundTime(ts))) || undefined,
    );
  },

  /** The newest 5,000 positions between two times, the oldest first. */
  async fetchTrip(client: Client, deviceId: string, startTs: number, endTs: number): Promise<LatLng[]> {
    const entries = await client
      .getAttributeService()
      .getTimeseries(DeviceId(deviceId), ["latitude", "longitude"], { startTs, endTs, limit: 5000 });
    const longitudes = new Map<number, unknown>();
    for (const { key, ts, value } of entries) if (key === "longitude") longitudes.set(ts, value);
    return entries
      .filter(({ key }) => key === "latitude")
      .toSorted((a, b) => a.ts - b.ts)
      .flatMap(({ ts, value }) => placeOf(read.numeric(value), read.numeric(longitudes.get(ts))) ?? []);
  },

  fetchGeofenceZonesRaw,

  /** For what `fetchGeofenceZonesRaw` has given. */
  mayHaveMore: (zones: readonly JsonObject[]) => firstOnes.has(zones),

  fetchGeofences: async (client: Client, deviceId: string): Promise<Geofence[]> =>
    read.records(await fetchGeofenceZonesRaw(client, deviceId), Geofence.fromJson),

  /** Without zones it sends an empty list, or the tracker would keep those that it has. */
  async saveGeofences(client: Client, deviceId: string, zones: readonly JsonObject[]) {
    const sent = zones.map(settingsOf);
    for (let first = 0; first === 0 || first < sent.length; first += zonesAtATime) {
      const data = { zones: sent.slice(first, first + zonesAtATime) };
      await configCall(client, deviceId, "setConfig", { section: "geofence", data }).catch(
        (cause: unknown) => {
          // Not a plain refusal: the tracker already has the zones before these.
          throw first > 0 && isRefused(cause)
            ? new Error("The tracker took some of the zones", { cause })
            : cause;
        },
      );
    }
  },

  /**
   * Throws for an unexpected reply, which would read as default settings, and a save would write those to the tracker.
   */
  async fetchTrackerConfig(client: Client, deviceId: string): Promise<JsonObject> {
    const reply = await configCall(client, deviceId, "getConfig", { section: "tracker" });
    if (!isObject(reply) || isEmptyReply(reply)) throw new Error("Device did not return its settings");
    return isObject(reply["data"]) ? reply["data"] : reply;
  },

  async saveTrackerConfig(client: Client, deviceId: string, data: JsonObject) {
    await configCall(client, deviceId, "setConfig", { section: "tracker", data });
  },

  /** For commands that a tracker carries out at once. */
  runCommand: (client: Client, deviceId: string, method: string, params: JsonObject = {}) =>
    callDevice(client, deviceId, { method, params, timeout: 12_000, refusedBy: "usual", free: true }),
};
