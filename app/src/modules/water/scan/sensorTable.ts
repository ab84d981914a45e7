import type { OrvantaClient } from "@kestrin/client";
import * as read from "@/utils/read";
import { callDevice, DeviceRefusal, isDeviceOffline } from "@/utils/services/device/callDevice";
import type { Sensor } from "../sensors/Sensor";

/** By the firmware's number for a kind of sensor. */
const kinds = new Map<number | undefined, Sensor["kind"]>([
  [5, "tank"],
  [6, "tank"],
  [8, "flow"],
]);

/** What a row of the table measures; undefined when that isn't water. */
export const kindIn = (row: unknown) => kinds.get(read.whole(read.object(row)["type"]));

/** Nothing for a device that is away or knows no such table. */
export async function fetchTable(client: OrvantaClient, deviceId: string): Promise<unknown> {
  const call = {
    method: "getConfig",
    params: { section: "sensor" },
    timeout: 12_000,
    refusedBy: "settings",
  } as const;
  const reply = await callDevice(client, deviceId, call).catch((error: unknown) => {
    if (!(error instanceof DeviceRefusal || isDeviceOffline(error))) throw error;
  });
  const { rows, sensors } = read.object(reply);
  return rows ?? sensors;
}

/**
 * Whether a tank or flow meter is linked to a sensor that measures something else. Earlier scans could link one to
 * its neighbour, the next in the table. Where that is of the same kind, the name that the scan gave it still tells.
 */
export const isMislinked = ({ kind, sensorIndex, label }: Sensor, table: readonly unknown[]): boolean => {
  const nameAt = (place: number) => read.trimmed(read.object(table[place])["name"]);
  const isNeighbours = label === nameAt(sensorIndex - 1) && label !== nameAt(sensorIndex);
  return kindIn(table[sensorIndex]) !== kind || isNeighbours;
};

/** Those that are mislinked, by their devices' tables. Of a device that gives none, nothing is said. */
export async function findMislinked(client: OrvantaClient, sensors: readonly Sensor[]): Promise<Sensor[]> {
  const ids = [...new Set(sensors.map(({ deviceId }) => deviceId))];
  const found = ids.map(async (id) => {
    const table = await fetchTable(client, id).catch(() => undefined);
    if (!Array.isArray(table) || table.length === 0) return [];
    return sensors.filter((sensor) => sensor.deviceId === id && isMislinked(sensor, table));
  });
  return (await Promise.all(found)).flat();
}
