import type { JsonObject } from "@kestrin/client";
import * as read from "@/utils/read";
import { path } from "@/utils/requests";
import type { KestrinBackend } from "@/utils/services/brand/KestrinBackend";
import { isGone, when } from "@/utils/services/failure/failureOf";

export type VehicleSettings = ReturnType<typeof readSettings>;

/** In the order in which they are sent. A value of an unknown type goes back unchanged, unless people edit it. */
export function readSettings(json: JsonObject) {
  const kept = (key: string): unknown => json[key] ?? null;
  const flag = (key: string, usual: boolean) => (json[key] ?? usual) === true;
  return {
    plate: read.asText(json["plate"]) ?? "",
    type: kept("type"),
    driverId: kept("driverId"),
    activeRouteId: kept("activeRouteId"),
    geofenceIds: [...new Set(read.asTexts(json["geofenceIds"]))],
    fuelPricePerL: read.numeric(json["fuelPricePerL"]),
    fuelConsumptionKmPerL: read.numeric(json["fuelConsumptionKmPerL"]),
    overspeedKph: read.whole(json["overspeedKph"]) ?? 80,
    idleAlertMin: read.whole(json["idleAlertMin"]) ?? 10,
    workStart: kept("workStart"),
    workEnd: kept("workEnd"),
    alertOverspeed: flag("alertOverspeed", true),
    alertGeofence: flag("alertGeofence", true),
    alertTow: flag("alertTow", true),
    alertSos: flag("alertSos", true),
    alertIdle: flag("alertIdle", false),
    notifyPush: flag("notifyPush", true),
  };
}

const addressOf = (deviceId: string) => path`/api/fleet/vehicles/${deviceId}/settings`;

/**
 * Undefined for a vehicle without settings. Any other failure throws, or defaults would be saved over the real ones.
 */
export async function fetchSettings(backend: Pick<KestrinBackend, "get">, deviceId: string) {
  const reply = await backend.get(addressOf(deviceId), "orNone").catch(when(isGone, {}));
  const found = read.objectOrNone(reply);
  return Object.keys(found).length > 0 ? readSettings(found) : undefined;
}

export const saveSettings = (
  backend: Pick<KestrinBackend, "put">,
  deviceId: string,
  settings: VehicleSettings,
) =>
  backend.put(addressOf(deviceId), {
    ...settings,
    plate: settings.plate.trim(),
    geofenceIds: JSON.stringify(settings.geofenceIds),
    fuelPricePerL: settings.fuelPricePerL ?? null,
    fuelConsumptionKmPerL: settings.fuelConsumptionKmPerL ?? null,
  });

/** What each card of the page gets. */
export interface SettingsForm {
  settings: VehicleSettings;
  change: (changes: Partial<VehicleSettings>) => void;
}
