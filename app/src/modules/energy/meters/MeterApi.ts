import { attributeKey, EntityData, timeSeriesKey, type OrvantaClient } from "@kestrin/client";
import { DeviceCapabilities } from "@/modules/device/DeviceCapabilities";
import { fetchLatest, latestIn } from "@/utils/services/brand/fetchLatest";
import { everyRow, queryOf, toDevice } from "@/utils/services/brand/lookUps";
import { byPower, devicesOf, keysOfAll, meterMarks, readMeters, type Meter } from "./Meter";

/** These meters as they are now, the highest power first, in one question. Undefined when a device has gone. */
export const renewMeters = async (client: OrvantaClient, known: readonly Meter[]) => {
  const devices = devicesOf(known);
  const latest = await fetchLatest(
    client,
    keysOfAll(known),
    devices.map(({ id }) => id),
  );
  if (devices.some(({ id }) => !latest[id])) return undefined;
  return devices.flatMap((device) => readMeters(device, latest[device.id]!)).sort(byPower);
};

/** Looks for meters in every device that doesn't say that it has none. */
export const fetchMeters = async (client: OrvantaClient) => {
  const rows = await everyRow(client, {
    ...queryOf("DEVICE", ["name", "label"], 300),
    latestValues: [attributeKey("device_info"), ...meterMarks.map(timeSeriesKey)],
  });
  const found = rows
    .filter((row) => DeviceCapabilities.tryParse(EntityData.attribute(row, "device_info"))?.energy !== false)
    .flatMap((row) => readMeters(toDevice(row), latestIn(row)));
  return { searched: rows.length, meters: (await renewMeters(client, found)) ?? found.sort(byPower) };
};
