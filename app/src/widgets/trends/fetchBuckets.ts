import { DeviceId, type OrvantaClient } from "@kestrin/client";
import * as read from "@/utils/read";
import { bucketAt, bucketLabels, evenStretches, type Bounds } from "./buckets";

/** A value for each bucket; undefined where nothing was reported. */
export type Series = readonly (number | undefined)[];

/** A series for each key. The platform does the sums: a month has far more readings than one reply holds. */
export async function fetchBuckets(
  client: OrvantaClient,
  deviceId: string,
  keys: readonly string[],
  bounds: Bounds,
  agg: "AVG" | "COUNT" | "MIN" | "MAX" = "AVG",
): Promise<Series[]> {
  const stretches = evenStretches(bounds).map((stretch) =>
    client.getAttributeService().getTimeseries(DeviceId(deviceId), keys, { ...stretch, limit: 50_000, agg }),
  );
  const entries = (await Promise.all(stretches)).flat();
  const buckets = bucketLabels(bounds);
  return keys.map((wanted) => {
    const values = new Map(
      entries.filter(({ key }) => key === wanted).map(({ ts, value }) => [bucketAt(bounds, ts), value]),
    );
    return buckets.map((_, at) => read.numeric(values.get(at)));
  });
}

export const valuesOf = (series: Series): number[] => series.filter((value) => value !== undefined);

export const meanOf = (values: readonly number[]): number | undefined =>
  values.length > 0 ? values.reduce((sum, value) => sum + value, 0) / values.length : undefined;
