import type { JsonObject } from "@kestrin/client";
import { devicesKey } from "@/core/data/devicesKey";
import { S } from "@/generated/S";
import * as read from "@/utils/read";
import { path } from "@/utils/requests";
import type { KestrinBackend } from "@/utils/services/brand/KestrinBackend";

/** @public What the brand backend knows of a device. Times are milliseconds since 1970. */
export interface DeviceRow {
  readonly id: string;
  /** The platform's own name. For people, use `DeviceRow.title`. */
  readonly name: string;
  readonly label?: string | undefined;
  readonly profile?: string | undefined;
  readonly model?: string | undefined;
  readonly firmware?: string | undefined;
  readonly serial?: string | undefined;
  readonly location?: string | undefined;
  readonly site?: { readonly id: string; readonly name: string } | undefined;
  readonly online: boolean;
  /** Undefined for a device that has never connected. */
  readonly lastActivity?: number | undefined;
  /** In dBm. */
  readonly rssi?: number | undefined;
  readonly uptimeSec?: number | undefined;
  /** Percent online over the last week. */
  readonly availability?: number | undefined;
  readonly alarms: { readonly active: number; readonly worst?: string | undefined };
  readonly faults: readonly string[];
  /** How the last firmware update stands. */
  readonly ota: { readonly state?: string | undefined };
  readonly tags: readonly string[];
  /** Why it needs attention, in English. For people, use `localAttention`. */
  readonly attention: readonly string[];
  readonly installedAt?: unknown;
  readonly fields?: unknown;
}

const readSite = ({ id, name }: JsonObject) => {
  const siteId = read.asText(id);
  return siteId === undefined ? undefined : { id: siteId, name: read.text(name) ?? "" };
};

/** @public */
export const DeviceRow = {
  /** Undefined without an id. Also reads a row that was stored. */
  fromJson(this: void, json: JsonObject): DeviceRow | undefined {
    const id = read.asText(json["id"]);
    if (id === undefined) return undefined;
    const alarms = read.object(json["alarms"]);
    return {
      id,
      name: read.text(json["name"]) ?? S.ctDevice,
      label: read.trimmed(json["label"]),
      profile: read.text(json["profile"]),
      model: read.text(json["model"]),
      firmware: read.asText(json["firmware"]),
      serial: read.asText(json["serial"]),
      location: read.text(json["location"]),
      site: readSite(read.object(json["site"])),
      online: json["online"] === true,
      lastActivity: read.time(json["lastActivity"]) || undefined,
      rssi: read.numeric(json["rssi"]),
      uptimeSec: read.whole(json["uptimeSec"]),
      availability: read.decimal(json["availability"]),
      alarms: { active: read.whole(alarms["active"]) ?? 0, worst: read.text(alarms["worst"]) },
      faults: read.texts(json["faults"]),
      ota: { state: read.text(read.object(json["ota"])["state"]) },
      tags: read.texts(json["tags"]),
      attention: read.texts(json["attention"]),
      installedAt: json["installedAt"],
      fields: json["fields"],
    };
  },

  title: ({ label, name }: Pick<DeviceRow, "label" | "name">) => label || name,

  withTags: (row: DeviceRow, tags: readonly string[]): DeviceRow => ({ ...row, tags }),
};

/** @public */
export const DeviceApi = {
  /** The query key of a row. It lies below "devices", so that a new name reloads it too. */
  key: (id: string) => [...devicesKey, "row", id] as const,

  async get(backend: Pick<KestrinBackend, "get">, id: string): Promise<DeviceRow> {
    const reply = read.object(await backend.get(path`/api/devices/${id}`));
    const row = DeviceRow.fromJson(read.object(reply["device"])) ?? DeviceRow.fromJson(reply);
    if (!row) throw new Error("The reply holds no device");
    return row;
  },

  /** Gives the tags as they are stored now. */
  async setTags(backend: Pick<KestrinBackend, "put">, id: string, tags: readonly string[]) {
    const stored = read.object(await backend.put(path`/api/devices/${id}/tags`, { tags }))["tags"];
    return Array.isArray(stored) ? read.texts(stored) : tags;
  },
};
