import { attributeKey, DeviceId, EntityData, type OrvantaClient } from "@kestrin/client";
import { S } from "@/generated/S";
import { DeviceCapabilities } from "@/modules/device/DeviceCapabilities";
import * as read from "@/utils/read";
import { everyRow, queryOf } from "@/utils/services/brand/lookUps";
import { hkey, pumpKey, pumpOf, readFlow, readTank, type Pump, type Sensor } from "../sensors/Sensor";
import { fetchSlots, kindIn, type Slots } from "./sensorTable";

/** An output of a scanned device that isn't linked as a pump. */
export interface LoosePump extends Pump {
  readonly deviceName: string;
}

interface Scanned {
  readonly deviceId: string;
  readonly deviceName: string;
}

const readers = { tank: readTank, flow: readFlow };

/** The water sensors of a device, each as it would be saved without an edit. Invalid rows are left out. */
export const readCandidates = ({ deviceId, deviceName }: Scanned, slots: Slots): Sensor[] =>
  [...slots].flatMap(([sensorIndex, row]) => {
    const { enable, name, unit } = row;
    const kind = kindIn(row);
    if (read.whole(enable) !== 1 || !kind) return [];
    const label = read.text(name) ?? S.wtSensorN(sensorIndex + 1);
    return [{ ...readers[kind]({ deviceId, sensorIndex }, { label, unit }), deviceName }];
  });

const outputKeys = Array.from({ length: 16 }, (_, at) => `do${at + 1}`);

async function fetchOutputs(client: OrvantaClient, device: Scanned): Promise<LoosePump[]> {
  const entries = await client
    .getAttributeService()
    .getLatestTimeseries(DeviceId(device.deviceId), outputKeys)
    .catch(() => []);
  // The platform returns null for a key that was never reported.
  return entries
    .filter(({ key, value }) => outputKeys.includes(key) && value != null)
    .map(({ key }) => ({ ...device, output: outputKeys.indexOf(key) + 1 }));
}

/**
 * Asks one device after the other, and skips those without a table. Throws only if the list of devices can't be loaded;
 * `failure` is why other devices could not be asked.
 */
export async function scanForSensors(
  client: OrvantaClient,
  configured: readonly Sensor[],
  signal: AbortSignal,
) {
  const query = { ...queryOf("DEVICE", ["name", "label"], 200), latestValues: [attributeKey("device_info")] };
  const found: Sensor[] = [];
  const outputs: LoosePump[] = [];
  let failure: unknown;
  for (const row of await everyRow(client, query)) {
    if (signal.aborted) break;
    if (DeviceCapabilities.tryParse(EntityData.attribute(row, "device_info"))?.water === false) continue;
    const deviceName = EntityData.field(row, "label") || EntityData.field(row, "name") || "Device";
    const device = { deviceId: row.entityId.id, deviceName };
    const slots = await fetchSlots(client, device.deviceId).catch(
      (error: unknown) => void (failure ??= error),
    );
    if (!slots) continue;
    found.push(...readCandidates(device, slots));
    outputs.push(...(await fetchOutputs(client, device)));
  }
  const taken = new Set(configured.map(hkey));
  const candidates = found.filter((sensor) => !taken.has(hkey(sensor)));
  return { candidates, outputs, failure };
}

/** The outputs that aren't linked as the pump of a sensor on the same device. */
export function looseOf(outputs: readonly LoosePump[], sensors: readonly Sensor[]): LoosePump[] {
  const linked = sensors.flatMap((sensor) => {
    const pump = pumpOf(sensor);
    return pump?.deviceId === sensor.deviceId ? pumpKey(pump) : [];
  });
  return outputs.filter((output) => !linked.includes(pumpKey(output)));
}
