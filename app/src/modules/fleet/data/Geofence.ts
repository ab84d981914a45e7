import type { JsonObject } from "@kestrin/client";
import * as read from "@/utils/read";
import type { LatLng } from "@/widgets/map/geo";

/** A circle that a tracker watches by itself. */
export interface Geofence {
  readonly name: string;
  readonly center: LatLng;
  readonly radiusM: number;
}

/** An invalid number fails the whole read, because a zone drawn at a guessed place would mislead. */
export const numberIfThere = (value: unknown): number | undefined => {
  if (value != null && typeof value !== "number") throw new Error("Device did not return geofences");
  return value ?? undefined;
};

export const Geofence = {
  /** Undefined for a zone without a place. */
  fromJson(this: void, json: JsonObject): Geofence | undefined {
    const [lat, lng, radiusM = 0] = [json["lat"], json["lng"], json["radius_m"]].map(numberIfThere);
    if (lat === undefined || lng === undefined) return undefined;
    return { name: read.asText(json["name"]) ?? "Zone", center: { lat, lng }, radiusM };
  },
};
