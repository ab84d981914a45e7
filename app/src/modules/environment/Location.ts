import { timeSeriesKey, type OrvantaClient } from "@kestrin/client";
import { byLowerCase } from "@/utils/byLowerCase";
import { sensorsReportWithin, soundTime } from "@/utils/known";
import * as read from "@/utils/read";
import { latestIn, type Latest } from "@/utils/services/brand/fetchLatest";
import { among, everyRow, queryOf, toDevice } from "@/utils/services/brand/lookUps";

export const envKeys = ["temperature", "humidity", "co2", "pm25", "voc", "lux", "pressure"] as const;
export type EnvKey = (typeof envKeys)[number];

/** A device that reports at least one of the quantities. */
export interface Location {
  readonly id: string;
  readonly name: string;
  readonly values: Readonly<Partial<Record<EnvKey, number | undefined>>>;
  /** When it last reported any of them. */
  readonly at: number;
}

/** Each quantity has its own interval, but none pauses for longer than this while its device reports others. */
const longestPause = 6 * sensorsReportWithin;

/** Nothing for a device that reports none of the quantities. */
function readReadings(latest: Latest): Pick<Location, "values" | "at"> | undefined {
  const known = envKeys.flatMap((key) => {
    const { value, ts = 0 } = latest[key] ?? {};
    return read.isMeasured(value) ? { key, number: read.numeric(value), ts: soundTime(ts) } : [];
  });
  if (known.length === 0) return undefined;
  const at = Math.max(...known.map(({ ts }) => ts));
  // A broken sensor must not look live because the others of its device still report.
  const alive = known.filter(({ ts }) => at - ts < longestPause);
  return { values: Object.fromEntries(alive.map(({ key, number }) => [key, number])), at };
}

/** All devices that report any of the quantities, or only the `known` ones. */
export async function fetchLocations(
  client: OrvantaClient,
  known?: readonly Pick<Location, "id">[],
): Promise<readonly Location[]> {
  if (known?.length === 0) return [];
  const all = { ...queryOf("DEVICE", ["name", "label"], 1000), latestValues: envKeys.map(timeSeriesKey) };
  const ids = known?.map(({ id }) => id);
  return (await everyRow(client, ids ? among(ids, all) : all))
    .flatMap((row) => {
      const { id, name } = toDevice(row);
      const readings = readReadings(latestIn(row));
      return readings ? [{ id, name, ...readings }] : [];
    })
    .sort(byLowerCase(({ name }) => name));
}
