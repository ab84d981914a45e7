/*
 * Turns a tank's stored distances into levels in percent, and estimates from a week of them when
 * the tank will be empty.
 */
import type { OrvantaClient } from "@kestrin/client";
import { bucketLabels, type Bounds } from "@/widgets/trends/buckets";
import { fetchBuckets, type Series } from "@/widgets/trends/fetchBuckets";
import { levelAt, sensorKey, type Tank } from "../sensors/Sensor";

export async function fetchLevels(client: OrvantaClient, tank: Tank, bounds: Bounds) {
  // One key is asked for, so only the first series matters; without one the values are empty.
  const [distances = []] = await fetchBuckets(client, tank.deviceId, [sensorKey(tank)], bounds);
  return {
    labels: bucketLabels(bounds),
    values: distances.map((distance) => (distance === undefined ? undefined : levelAt(tank, distance))),
  };
}

const bucketsInDay = 4;

/** Projects the fall between the first and the last level of a week, which has a value every six hours. */
export function daysToEmpty(week: Series, levelPct: number | undefined): number | undefined {
  // Keeps each level's place in the week, so that gaps still count as elapsed time.
  const known = week.flatMap((level, at) => (level === undefined ? [] : { level, at }));
  if (known.length < 3 || levelPct === undefined) return undefined;
  const [first, last] = [known[0]!, known.at(-1)!];
  // A fall from 80 to 60 over 8 buckets is 20 * 4 / 8 = 10 points a day, so a level of 60 lasts 6
  // days. Three known values guarantee that the divisor isn't 0.
  const fallPerDay = ((first.level - last.level) * bucketsInDay) / (last.at - first.at);
  return fallPerDay > 0 ? levelPct / fallPerDay : undefined;
}
