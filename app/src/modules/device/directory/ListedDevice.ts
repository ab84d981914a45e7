import type { JsonObject } from "@kestrin/client";
import * as read from "@/utils/read";
import type { DeviceLite } from "@/utils/services/brand/DeviceLite";
import type { LiveValue } from "@/utils/services/live/LiveValues";
import { serverNow } from "@/utils/serverTime";
import { DeviceRow } from "../DeviceApi";
import { DeviceCapabilities } from "../DeviceCapabilities";
import { localAttention } from "../statusWords";

/** What only the brand backend knows. */
export interface Standing {
  /** Why it needs attention, in people's language. */
  readonly attention: readonly string[];
  readonly alarms: number;
  readonly isCritical: boolean;
  readonly tags: readonly string[];
}

/** What the platform adds: what a device is, and what it said last. */
export interface Description {
  readonly isDescribed: boolean;
  readonly active: boolean;
  /** When the server wrote `active`. */
  readonly activeTs?: number | undefined;
  /** Milliseconds since 1970; undefined for a device that has never connected. */
  readonly lastActivity?: number | undefined;
  readonly capabilities?: DeviceCapabilities | undefined;
  readonly readings: Readonly<Record<string, LiveValue>>;
}

/** A device as the directory shows it, before anything live has come. */
export interface ListedDevice extends DeviceLite, Description {
  /** Undefined while the brand backend is unreachable. */
  readonly standing?: Standing | undefined;
}

export const undescribed = { isDescribed: false, readings: {} } as const;

export const ofRow = (row: DeviceRow): ListedDevice => ({
  ...undescribed,
  id: row.id,
  name: DeviceRow.title(row),
  code: row.name,
  type: row.profile,
  active: row.online,
  lastActivity: row.lastActivity,
  standing: {
    attention: localAttention(row, serverNow()),
    alarms: row.alarms.active,
    isCritical: row.alarms.worst === "CRITICAL",
    tags: row.tags,
  },
});

export const listedDevice = (json: JsonObject): ListedDevice | undefined => {
  const row = DeviceRow.fromJson(json);
  return row && { ...ofRow(row), type: read.text(json["type"]) ?? row.profile };
};

const readReadings = (stored: unknown) =>
  Object.fromEntries(
    Object.entries(read.object(stored)).flatMap(([key, reading]) => {
      const { ts, value } = read.object(reading);
      return typeof ts === "number" && typeof value === "string" ? [[key, { ts, value }]] : [];
    }),
  );

const readStanding = ({ attention, alarms, isCritical, tags }: JsonObject): Standing | undefined =>
  typeof alarms === "number"
    ? { attention: read.texts(attention), alarms, isCritical: isCritical === true, tags: read.texts(tags) }
    : undefined;

const readStored = (json: JsonObject): ListedDevice | undefined => {
  const { id, name } = json;
  if (typeof id !== "string" || typeof name !== "string") return undefined;
  return {
    id,
    name,
    code: read.text(json["code"]),
    type: read.text(json["type"]),
    isDescribed: json["isDescribed"] === true,
    active: json["active"] === true,
    lastActivity: read.whole(json["lastActivity"]),
    capabilities: DeviceCapabilities.tryParse(json["capabilities"]),
    readings: readReadings(json["readings"]),
    standing: readStanding(read.object(json["standing"])),
  };
};

/** @public The offline copy of the list. Another version of the app may have written it. */
export const devicesCopy = {
  name: "devices",
  read(this: void, stored: unknown): ListedDevice[] | undefined {
    const devices = read.records(stored, readStored);
    return devices.length > 0 ? devices : undefined;
  },
};
