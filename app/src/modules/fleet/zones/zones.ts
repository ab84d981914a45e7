import type { JsonObject } from "@kestrin/client";
import { S } from "@/generated/S";
import * as read from "@/utils/read";
import type { LatLng } from "@/widgets/map/geo";

/** As the tracker stores it. Keys that the app doesn't know go back unchanged. */
export type Zone = JsonObject;

export const nameOf = ({ name }: Zone): string => (name == null ? S.fxZone : (read.asText(name) ?? ""));

export const radiusOf = (zone: Zone): number => read.decimal(zone["radius_m"]) ?? 100;

export const centerOf = ({ lat, lng }: Zone): LatLng => ({
  lat: read.decimal(lat) ?? 0,
  lng: read.decimal(lng) ?? 0,
});

export function newZone(zones: readonly Zone[], { lat, lng }: LatLng): Zone {
  const id = 1 + Math.max(0, ...zones.map((zone) => read.whole(zone["id"]) ?? 0));
  return {
    id,
    enable: 1,
    name: S.fxZoneN(id),
    lat,
    lng,
    radius_m: 150,
    trigger: 0,
    act_sms: 0,
    sms_num: 0,
    sms_msg: 0,
    flag: 0,
  };
}

/** About two metres: a tracker keeps fewer digits than a tap gives. */
const samePlace = 2e-5;

const isSame = (one: Zone, other: Zone) =>
  (one["name"] ?? "") === (other["name"] ?? "") &&
  Math.abs(radiusOf(one) - radiusOf(other)) < 1 &&
  Math.abs(centerOf(one).lat - centerOf(other).lat) < samePlace &&
  Math.abs(centerOf(one).lng - centerOf(other).lng) < samePlace;

/** Whether a tracker that reports `held` has the zones shown and no others, in whatever order. */
export function holdsJust(held: readonly Zone[], shown: readonly Zone[]): boolean {
  const left = [...held];
  for (const zone of shown) {
    const index = left.findIndex((other) => isSame(zone, other));
    if (index < 0) return false;
    left.splice(index, 1);
  }
  return left.length === 0;
}

/** Whether a tracker holds only the first of the zones that it was sent. */
export const isBeginOf = (held: readonly Zone[], sent: readonly Zone[]): boolean =>
  held.length < sent.length && holdsJust(held, sent.slice(0, held.length));
