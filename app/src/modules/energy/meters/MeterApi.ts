import { attributeKey, EntityData, type OrvantaClient } from "@kestrin/client";
import { DeviceCapabilities } from "@/modules/device/DeviceCapabilities";
import { fetchLatest } from "@/utils/services/brand/fetchLatest";
import { everyRow, queryOf, toDevice } from "@/utils/services/brand/lookUps";
import { byPower, keysOf, meterMarks, readMeter, readMeters, slots, type Meter } from "./Meter";

/** These meters as they are now, the highest power first. Undefined when a device has gone. */
export const renewMeters = async (client: OrvantaClient, known: readonly Meter[]) => {
  // One request for each slot: most devices have one meter, and would otherwise send seven empty slots as well.
  const asked = slots.map(async (slot) => {
    const here = known.filter((meter) => meter.slot === slot);
    const ids = here.map(({ deviceId }) => deviceId);
    const latest = await fetchLatest(client, keysOf(slot), ids);
    return here.map(({ deviceId: id, name }) => latest[id] && readMeter({ id, name }, slot, latest[id]));
  });
  const meters = (await Promise.all(asked)).flat();
  return meters.every((meter) => meter !== undefined) ? meters.sort(byPower) : undefined;
};

/** To name more of them takes longer than to ask all devices. */
const mostNamed = 1000;

/** Looks for meters in every device that doesn't say that it has none. */
export const fetchMeters = async (client: OrvantaClient) => {
  // The readings are requested separately: with two dozen keys, thousands of sensors would send megabytes of empty
  // values.
  const rows = await everyRow(client, {
    ...queryOf("DEVICE", ["name", "label"], 1000),
    latestValues: [attributeKey("device_info")],
  });
  const devices = rows
    .filter((row) => DeviceCapabilities.tryParse(EntityData.attribute(row, "device_info"))?.energy !== false)
    .map(toDevice);
  const ids = devices.length > mostNamed ? undefined : devices.map(({ id }) => id);
  const latest = await fetchLatest(client, meterMarks, ids);
  const found = devices.flatMap((device) => readMeters(device, latest[device.id] ?? {}));
  return { searched: rows.length, meters: (await renewMeters(client, found)) ?? found.sort(byPower) };
};
