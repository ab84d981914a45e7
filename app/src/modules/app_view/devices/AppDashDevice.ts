import type { JsonObject } from "@kestrin/client";
import * as read from "@/utils/read";
import { searchable } from "@/utils/searchable";
import { byName } from "@/utils/services/brand/DeviceLite";
import type { AppAssigned } from "../design/AppScope";
import type { AppNeed } from "../kinds/AppKind";

/** A device that a dashboard can be bound to. */
export interface AppDashDevice {
  readonly id: string;
  /** What people call it. */
  readonly name: string;
  /** The platform's name, where another one is shown. */
  readonly ownName: string | undefined;
  readonly profile: string;
  /** Its abilities; undefined if they are unknown. */
  readonly can: readonly string[] | undefined;
  /** "Harbour plant › Packing hall › Line 1" */
  readonly place: string;
  readonly online: boolean;
}

export const AppDashDevice = {
  fromJson(this: void, json: JsonObject): AppDashDevice | undefined {
    const id = read.text(json["id"]);
    if (id === undefined) return undefined;
    const ownName = read.trimmed(json["name"]);
    const name = read.trimmed(json["label"]) ?? ownName ?? id;
    const places = [json["site"], ...read.list(json["path"] ?? [json["location"]])];
    return {
      id,
      name,
      ownName: ownName === name ? undefined : ownName,
      profile: read.text(json["profile"]) ?? "",
      can: Array.isArray(json["can"]) ? read.texts(json["can"]) : undefined,
      place: places.flatMap((place) => read.text(read.object(place)["name"] ?? place) ?? []).join(" › "),
      online: json["online"] === true,
    };
  },

  matches: ({ name, ownName = "", profile }: AppDashDevice, query: string): boolean =>
    searchable([name, ownName, profile].join("\n")).includes(searchable(query)),
};

type Devices = readonly AppDashDevice[];

export const appAssignedOnly = (devices: Devices, assigned: AppAssigned | undefined): Devices =>
  assigned && assigned.devices.size + assigned.profiles.size > 0
    ? devices.filter(({ id, profile }) => assigned.devices.has(id) || assigned.profiles.has(profile))
    : devices;

/** The profiles among the devices, and how many there are of each. */
export const appKindsOf = (devices: Devices): { name: string; count: number }[] => {
  const counts = new Map<string, number>();
  for (const { profile } of devices) if (profile) counts.set(profile, (counts.get(profile) ?? 0) + 1);
  return [...counts].map(([name, count]) => ({ name, count })).toSorted(byName);
};

const wordsFor: Readonly<Record<AppNeed, readonly string[]>> = {
  gps: ["gps"],
  energy: ["energy"],
  drive: ["out", "dac", "zigbee", "ir", "rf", "strip", "dmx"],
};

/** A device with unknown abilities may well fit. */
export const appSplitFit = (
  devices: Devices,
  need: AppNeed | undefined,
): { fitting: Devices; others: Devices } => {
  const fits = ({ can }: AppDashDevice) => !need || !can || can.some((word) => wordsFor[need].includes(word));
  const sorted = devices.toSorted(byName);
  return { fitting: sorted.filter(fits), others: sorted.filter((device) => !fits(device)) };
};
