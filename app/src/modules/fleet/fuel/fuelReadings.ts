import { DeviceId, type OrvantaClient } from "@kestrin/client";
import * as read from "@/utils/read";
import { serverNow } from "@/utils/serverTime";

/** The level is in per cent of the tank. */
export type FuelReading = readonly [ts: number, level: number];

export interface FuelEvent {
  readonly kind: "refuel" | "drain";
  readonly delta: number;
  readonly ts: number;
}

/** Oldest first, without values that aren't numbers. */
export const readingsOf = (entries: readonly { ts: number; value: unknown }[]): FuelReading[] =>
  entries
    .flatMap(({ ts, value }): FuelReading[] => {
      const level = read.numeric(value);
      return level === undefined ? [] : [[ts, level]];
    })
    .toSorted(([one], [other]) => one - other);

/** The readings of the last `hours`, and the newest of all, which a parked vehicle may have sent days ago. */
export async function fetchFuel(client: OrvantaClient, deviceId: string, hours: number) {
  const [told, id, keys] = [client.getAttributeService(), DeviceId(deviceId), ["fuel_pct"]];
  const endTs = serverNow();
  const span = { startTs: endTs - hours * 3_600_000, endTs, limit: 5000 };
  const readings = readingsOf(await told.getTimeseries(id, keys, span));
  return { readings, last: readings.at(-1) ?? readingsOf(await told.getLatestTimeseries(id, keys))[0] };
}

/** 8 points, less a rounding error: in floating point 32.3 - 24.3 is just under 8. */
const leastJump = 8 - 1e-9;

/** The jumps from one reading to the next, the newest first. */
export const fuelEvents = (readings: readonly FuelReading[]): FuelEvent[] =>
  readings
    .flatMap(([ts, level], index): FuelEvent[] => {
      const delta = level - (readings[index - 1]?.[1] ?? level);
      return Math.abs(delta) >= leastJump ? [{ kind: delta > 0 ? "refuel" : "drain", delta, ts }] : [];
    })
    .toReversed();

/** Needs at least one reading. */
export function fuelFigures(readings: readonly FuelReading[]) {
  const levels = readings.map(([, level]) => level);
  return {
    average: levels.reduce((sum, level) => sum + level, 0) / levels.length,
    lowest: Math.min(...levels),
    highest: Math.max(...levels),
  };
}
