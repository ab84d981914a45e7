import { EntityData } from "@kestrin/client";
import { DeviceCapabilities } from "@/modules/device/DeviceCapabilities";
import { isRecent, soundTime } from "@/utils/known";
import * as read from "@/utils/read";
import { placeOf, type LatLng } from "@/widgets/map/geo";

/** A GPS tracker, by what it last reported. */
export interface Vehicle {
  /** The device's id. */
  readonly id: string;
  readonly name: string;
  readonly position: LatLng | undefined;
  /** In km/h; 0 when the tracker never reports it. */
  readonly speed: number | undefined;
  /** In degrees from north. */
  readonly heading: number | undefined;
  readonly satellites: number | undefined;
  readonly hasFix: boolean;
  /** When it last reported a latitude, or anything at all where its clock is hours ahead. */
  readonly lastTs: number | undefined;
}

export type PlacedVehicle = Vehicle & { readonly position: LatLng };

export const vehicleKeys = ["latitude", "longitude", "speed", "heading", "gps_sats", "gps_fix"] as const;

const staleAfter = 5 * 60_000;

/** @public */
export const Vehicle = {
  /** Undefined for a device that is no vehicle. */
  fromRow(this: void, row: EntityData): Vehicle | undefined {
    const latest = (key: (typeof vehicleKeys)[number]) => {
      const entry = row.latest.TIME_SERIES?.[key];
      // The query returns every key, without a time or text if it was never reported.
      return entry && (entry.ts > 0 || entry.value) ? entry : undefined;
    };
    const number = (key: Parameters<typeof latest>[0]) => read.numeric(latest(key)?.value);

    const { vehicle, fleet, gps } =
      DeviceCapabilities.tryParse(EntityData.attribute(row, "device_info")) ?? {};
    const mayTrack = fleet === true || gps === true || (fleet === undefined && gps === undefined);
    if (!(vehicle ?? (mayTrack && (latest("latitude") ?? latest("longitude"))))) return undefined;

    const position = placeOf(number("latitude"), number("longitude"));
    const placedAt = latest("latitude")?.ts;
    const heardAt = read.numeric(EntityData.attribute(row, "lastActivityTime"));
    const saysFix = latest("gps_fix")?.value?.toLowerCase() === "true" || (number("gps_fix") ?? 0) > 0;
    return {
      id: row.entityId.id,
      name: EntityData.field(row, "name") ?? EntityData.field(row, "label") ?? "Device",
      position,
      speed: latest("speed") ? number("speed") : 0,
      heading: number("heading"),
      satellites: read.whole(number("gps_sats")),
      hasFix: position !== undefined && saysFix,
      lastTs: placedAt && (soundTime(placedAt) || heardAt || placedAt),
    };
  },

  isStale: ({ lastTs }: Vehicle, now: number): boolean => !isRecent(lastTs, staleAfter, now),

  /** A GPS receiver reports a little speed even when it stands still. */
  isMoving: ({ speed = 0 }: Vehicle): boolean => speed > 1,

  isPlaced: (vehicle: Vehicle): vehicle is PlacedVehicle => vehicle.position !== undefined,
};
