import { attributeKey, DeviceId, EntityData, type OrvantaClient } from "@kestrin/client";
import { DeviceCapabilities } from "@/modules/device/DeviceCapabilities";
import { fetchLatest } from "@/utils/services/brand/fetchLatest";
import { everyRow, queryOf, toDevice } from "@/utils/services/brand/lookUps";
import { byPower, meterKeys, meterMarks, readMeters, type Meter, type MeterDevice } from "./Meter";

/**
 * Every device that may have a meter: all that don't say that they have none. Of a crowd only those with readings of
 * one, since asking thousands one by one every few seconds would take longer than that.
 */
export async function discoverEnergyDevices(
  client: OrvantaClient,
  { crowd = 300 } = {},
): Promise<MeterDevice[]> {
  const query = { ...queryOf("DEVICE", ["name", "label"], 300), latestValues: [attributeKey("device_info")] };
  const found = (await everyRow(client, query))
    .filter((row) => DeviceCapabilities.tryParse(EntityData.attribute(row, "device_info"))?.energy !== false)
    .map(toDevice);
  if (found.length <= crowd) return found;
  const latest = await fetchLatest(client, meterMarks);
  return found.filter(({ id }) => Object.keys(latest[id] ?? {}).length > 0);
}

export interface Readings {
  /** The highest power first. */
  readonly meters: readonly Meter[];
  /** Why some of the devices could not be read; undefined when all were. */
  readonly failure: unknown;
}

/** A device that can't be read keeps the meters that it had `before`. Fails where no meter was read for failures. */
export async function fetchReadings(
  client: OrvantaClient,
  devices: readonly MeterDevice[],
  before: readonly Meter[] = [],
): Promise<Readings> {
  const failures = new Map<string, unknown>();
  const metersOf = (device: MeterDevice) =>
    client
      .getAttributeService()
      .getLatestTimeseries(DeviceId(device.id), meterKeys)
      .then((entries) => readMeters(device, entries))
      .catch((error: unknown) => {
        failures.set(device.id, error);
        return [];
      });
  const fresh = (await Promise.all(devices.map(metersOf))).flat();
  const [failure] = failures.values();
  if (fresh.length === 0 && failures.size > 0) throw failure;
  const kept = before.filter(({ deviceId }) => failures.has(deviceId));
  return { meters: [...fresh, ...kept].sort(byPower), failure };
}
