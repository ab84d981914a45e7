import {
  attributeKey,
  DeviceId,
  EntityData,
  entityTypeFilter,
  fieldKey,
  type OrvantaClient,
} from "@kestrin/client";
import { DeviceCapabilities } from "@/modules/device/DeviceCapabilities";
import { quietly } from "@/utils/requests";
import { everyRow, toDevice } from "@/utils/services/brand/lookUps";
import { byPower, meterKeys, readMeters, type Meter, type MeterDevice } from "./Meter";

/** Every device that doesn't say that it has no meter. */
export async function discoverEnergyDevices(client: OrvantaClient): Promise<MeterDevice[]> {
  const rows = await everyRow(
    client,
    {
      entityFilter: entityTypeFilter("DEVICE"),
      pageLink: { pageSize: 300, page: 0 },
      entityFields: ["name", "label"].map(fieldKey),
      latestValues: [attributeKey("device_info")],
    },
    quietly,
  );
  return rows
    .filter((row) => DeviceCapabilities.tryParse(EntityData.attribute(row, "device_info"))?.energy !== false)
    .map(toDevice);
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
      .getLatestTimeseries(DeviceId(device.id), meterKeys, quietly)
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
