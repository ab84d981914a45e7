import { DeviceId, type OrvantaClient } from "@kestrin/client";
import { DeviceCapabilities } from "@/modules/device/DeviceCapabilities";
import type { DeviceCapsStore } from "@/modules/device/DeviceCapsStore";
import * as read from "@/utils/read";
import { callDevice, DeviceRefusal } from "@/utils/services/device/callDevice";
import {
  hkey,
  levelAt,
  pumpKey,
  pumpOf,
  sensorKey,
  type Flow,
  type Pump,
  type Sensor,
  type Tank,
} from "../sensors/Sensor";

export interface Readings {
  /** By `hkey`, in each sensor's own unit. */
  readonly values: Readonly<Record<string, { readonly value: number; readonly at: number }>>;
  /** Whether it runs, by `pumpKey`. */
  readonly pumps: Readonly<Record<string, boolean>>;
  /** Sensors that measure something else: what they say is not shown. */
  readonly mislinked?: readonly Sensor[] | undefined;
  /** Why some of them could not be read; undefined when all were. */
  readonly failure?: unknown;
}

export interface Devices {
  readonly client: OrvantaClient;
  readonly caps: Pick<DeviceCapsStore, "load">;
}

/** The defaults are for a device that says nothing. Where nobody can tell, they might name the wrong output. */
const capsOf = async ({ caps }: Devices, { deviceId }: Pump) =>
  (await caps.load(deviceId)) ?? DeviceCapabilities.standard;

/** Never fails: what can't be read stays as it was `before`. */
export async function fetchReadings(
  devices: Devices,
  sensors: readonly Sensor[],
  before?: Readings,
): Promise<Readings> {
  const [values, pumps] = [{ ...before?.values }, { ...before?.pumps }];
  const latest = async (deviceId: string, wanted: string) => {
    const entries = await devices.client
      .getAttributeService()
      .getLatestTimeseries(DeviceId(deviceId), [wanted]);
    return entries.find(({ key, value }) => key === wanted && value != null);
  };
  const readValue = async (sensor: Sensor) => {
    const entry = await latest(sensor.deviceId, sensorKey(sensor));
    const value = read.numeric(entry?.value);
    if (entry && value !== undefined) values[hkey(sensor)] = { value, at: entry.ts };
  };
  const readPump = async (pump: Pump) => {
    const { io_map } = await capsOf(devices, pump);
    const entry = await latest(pump.deviceId, `${io_map.out_key}${pump.output}`);
    if (entry) pumps[pumpKey(pump)] = read.numeric(entry.value) === 1;
  };
  const linked = sensors.flatMap((sensor) => pumpOf(sensor) ?? []);
  const outcomes = await Promise.allSettled([...sensors.map(readValue), ...linked.map(readPump)]);
  return { values, pumps, failure: outcomes.find((outcome) => outcome.status === "rejected")?.reason };
}

/** Done only when the device says "success" in so many words. */
export async function switchPump(devices: Devices, pump: Pump, on: boolean): Promise<void> {
  const call = DeviceCapabilities.outputCall(await capsOf(devices, pump), pump.output, on);
  const reply = read.object(
    await callDevice(devices.client, pump.deviceId, { ...call, timeout: 8000, refusedBy: null }),
  );
  if (reply["status"] !== "success") throw new DeviceRefusal(reply);
}

export const isMislinked = (sensor: Sensor, { mislinked = [] }: Readings): boolean =>
  mislinked.some((one) => one.kind === sensor.kind && hkey(one) === hkey(sensor));

const readingOf = (sensor: Sensor, readings: Readings) =>
  isMislinked(sensor, readings) ? undefined : readings.values[hkey(sensor)];

export interface Fill {
  readonly levelPct: number;
  readonly litres: number;
  readonly at: number;
}

export function fillOf(tank: Tank, readings: Readings): Fill | undefined {
  const reading = readingOf(tank, readings);
  if (!reading) return undefined;
  const levelPct = levelAt(tank, reading.value);
  return { levelPct, litres: (levelPct / 100) * tank.capacityL, at: reading.at };
}

export function flowOf(flow: Flow, readings: Readings) {
  const reading = readingOf(flow, readings);
  return reading && { flowLpm: flow.unit === 1 ? reading.value / 1000 : reading.value, at: reading.at };
}
