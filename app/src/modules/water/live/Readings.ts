/*
 * Loads the latest value of each sensor and converts it for display: a tank's distance into level
 * and litres, a flow into litres per minute. `fetchReadings` keeps raw values by `hkey`, and
 * `fillOf` and `flowOf` convert them on use, so a changed calibration or unit applies without
 * loading again. Both go through `readingOf`, which holds back the readings of mislinked sensors.
 */
import { DeviceId, type OrvantaClient } from "@kestrin/client";
import * as read from "@/utils/read";
import { hkey, levelAt, sensorKey, type Flow, type Sensor, type Tank } from "../sensors/Sensor";

export interface Readings {
  /** By `hkey`, in each sensor's own unit. */
  readonly values: Readonly<Record<string, { readonly value: number; readonly at: number }>>;
  /** Sensors that are linked to something else. Their readings aren't shown. */
  readonly mislinked?: readonly Sensor[] | undefined;
  /** Why some of them could not be read; undefined when all were. */
  readonly failure?: unknown;
}

/** Never fails: readings that can't be loaded stay as they were `before`. */
export async function fetchReadings(
  client: OrvantaClient,
  sensors: readonly Sensor[],
  before?: Readings,
): Promise<Readings> {
  // A copy, so that the caller's `before` stays unchanged while the requests below fill in new
  // values as they arrive.
  const values = { ...before?.values };
  const outcomes = await Promise.allSettled(
    sensors.map(async (sensor) => {
      const wanted = sensorKey(sensor);
      const entries = await client
        .getAttributeService()
        .getLatestTimeseries(DeviceId(sensor.deviceId), [wanted]);
      const entry = entries.find(({ key }) => key === wanted);
      // An entry without a numeric value is passed over, which leaves the earlier value and its
      // time in place.
      const value = read.numeric(entry?.value);
      if (entry && value !== undefined) values[hkey(sensor)] = { value, at: entry.ts };
    }),
  );
  return { values, failure: outcomes.find((outcome) => outcome.status === "rejected")?.reason };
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
  // A level of 40 in a tank of 1000 L makes 400 litres.
  const levelPct = levelAt(tank, reading.value);
  return { levelPct, litres: (levelPct / 100) * tank.capacityL, at: reading.at };
}

export function flowOf(flow: Flow, readings: Readings) {
  const reading = readingOf(flow, readings);
  // Unit 1 is divided by 1000, so a raw 2500 becomes 2.5; other units are taken as they are.
  return reading && { flowLpm: flow.unit === 1 ? reading.value / 1000 : reading.value, at: reading.at };
}
