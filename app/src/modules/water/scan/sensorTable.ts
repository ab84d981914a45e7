import { isObject, type JsonObject, type OrvantaClient } from "@kestrin/client";
import * as read from "@/utils/read";
import { callDevice } from "@/utils/services/device/callDevice";
import { isDeviceNo, isDeviceOffline, when } from "@/utils/services/failure/failureOf";
import type { Sensor } from "../sensors/Sensor";

/** By the firmware's number for a kind of sensor. */
const kinds = new Map<number | undefined, Sensor["kind"]>([
  [5, "tank"],
  [6, "tank"],
  [8, "flow"],
]);

/** What a row of the table measures, or undefined if it isn't water. */
export const kindIn = (row: JsonObject | undefined) => kinds.get(read.whole(row?.["type"]));

/** The rows of a device's table by the `sensorIndex` of each. */
export type Slots = ReadonlyMap<number, JsonObject>;

/**
 * The `id` of a row says which sensor it is, because a device may leave out unused slots. Without an `id`, as in a
 * table that was never saved, the row's position does.
 */
export const readSlots = (reply: unknown): Slots | undefined => {
  const { rows, sensors } = read.object(reply);
  const table = rows ?? sensors;
  if (!Array.isArray(table)) return undefined;
  const numbered = table.flatMap((row: unknown, place) =>
    isObject(row) ? [[read.numeric(row["id"]) ?? place + 1, row] as const] : [],
  );
  // Devices count from 1, except those with a sensor 0.
  const first = numbered.some(([id]) => id === 0) ? 0 : 1;
  return new Map(numbered.map(([id, row]) => [id - first, row]));
};

/** Undefined if the device is offline or has no such table. */
export async function fetchSlots(client: OrvantaClient, deviceId: string): Promise<Slots | undefined> {
  const call = {
    method: "getConfig",
    params: { section: "sensor" },
    timeout: 12_000,
    refusedBy: "settings",
  } as const;
  const hasNone = (error: unknown) => isDeviceNo(error) || isDeviceOffline(error);
  return callDevice(client, deviceId, call).then(readSlots, when(hasNone, undefined));
}

/**
 * Whether a tank or flow meter is linked to a sensor that measures something else. Earlier scans could link one to its
 * neighbour, because they took its number, or its row's position, for the index. If the neighbour is of the same kind,
 * the name from the scan still shows it.
 */
export const isMislinked = ({ kind, sensorIndex, label }: Sensor, slots: Slots): boolean => {
  const own = slots.get(sensorIndex);
  const meant = [slots.get(sensorIndex - 1), [...slots.values()][sensorIndex]];
  const isCalled = (row: JsonObject | undefined) => read.trimmed(row?.["name"]) === label;
  return kindIn(own) !== kind || (!isCalled(own) && meant.some(isCalled));
};

/** The mislinked sensors, according to the tables of their devices. Devices without a table are left out. */
export async function findMislinked(client: OrvantaClient, sensors: readonly Sensor[]): Promise<Sensor[]> {
  const ids = [...new Set(sensors.map(({ deviceId }) => deviceId))];
  const found = ids.map(async (id) => {
    const slots = await fetchSlots(client, id).catch(() => undefined);
    if (!slots?.size) return [];
    return sensors.filter((sensor) => sensor.deviceId === id && isMislinked(sensor, slots));
  });
  return (await Promise.all(found)).flat();
}
