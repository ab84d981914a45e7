import {
  attributeKey,
  EntityData,
  entityTypeFilter,
  fieldKey,
  isObject,
  timeSeriesKey,
  type EntityDataQuery,
} from "@kestrin/client";
import type { DeviceLite } from "@/utils/services/brand/DeviceLite";
import { toDevice } from "@/utils/services/brand/lookUps";
import type { LiveValue } from "@/utils/services/live/LiveValues";
import { DeviceCapabilities } from "../DeviceCapabilities";

/** A device as the list shows it, before anything live has come. */
export interface ListedDevice extends DeviceLite {
  /** Milliseconds since 1970; absent for a device that never spoke. */
  readonly lastActivity?: number | undefined;
  /** When the server wrote `active`. */
  readonly activeTs?: number | undefined;
  readonly capabilities?: DeviceCapabilities | undefined;
  readonly readings: Readonly<Record<string, LiveValue>>;
}

/** What the list may show of a device: its first output, or what it measures. */
const shownKeys = ["do1", "temperature", "humidity", "power", "addon1_power"];

export const pageSize = 100;

/** Ordered by the platform's name, the only one that every device has and no two share. */
export const deviceQuery = (search: string, page: number): EntityDataQuery => ({
  entityFilter: entityTypeFilter("DEVICE"),
  pageLink: {
    pageSize,
    page,
    ...(search ? { textSearch: search } : {}),
    sortOrder: { key: fieldKey("name"), direction: "ASC" },
  },
  entityFields: ["name", "label", "type"].map(fieldKey),
  latestValues: [
    ...["active", "lastActivityTime", "device_info"].map(attributeKey),
    ...shownKeys.map(timeSeriesKey),
  ],
});

export const listedDevice = (row: EntityData): ListedDevice => {
  const reported = Object.entries(row.latest.TIME_SERIES ?? {}).filter(([, { value }]) => value);
  return {
    ...toDevice(row),
    lastActivity: Number(EntityData.attribute(row, "lastActivityTime")) || undefined,
    activeTs: row.latest.ATTRIBUTE?.["active"]?.ts,
    capabilities: DeviceCapabilities.tryParse(EntityData.attribute(row, "device_info")),
    readings: Object.fromEntries(reported.map(([key, { ts, value }]) => [key, { ts, value }])),
  };
};

const readReading = (value: unknown): LiveValue | undefined =>
  isObject(value) && typeof value["ts"] === "number" && typeof value["value"] === "string"
    ? { ts: value["ts"], value: value["value"] }
    : undefined;

/** The stored list may have been written by another version of the app; what it doesn't know stays open. */
export const readStoredDevices = (stored: unknown): ListedDevice[] =>
  (Array.isArray(stored) ? stored : []).filter(isObject).flatMap((entry) => {
    const { id, name, code, type, active, lastActivity, capabilities, readings } = entry;
    if (typeof id !== "string" || typeof name !== "string") return [];
    const shown = Object.entries(isObject(readings) ? readings : {}).flatMap(([key, value]) => {
      const reading = readReading(value);
      return reading ? [[key, reading] as const] : [];
    });
    return {
      id,
      name,
      code: typeof code === "string" ? code : undefined,
      type: typeof type === "string" ? type : undefined,
      active: active === true,
      lastActivity: typeof lastActivity === "number" ? lastActivity : undefined,
      capabilities: DeviceCapabilities.tryParse(capabilities),
      readings: Object.fromEntries(shown),
    };
  });
