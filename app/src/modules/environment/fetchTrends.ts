import type { OrvantaClient } from "@kestrin/client";
import { bucketLabels, type Bounds } from "@/widgets/trends/buckets";
import { fetchBuckets, valuesOf, type Series } from "@/widgets/trends/fetchBuckets";
import { askEach, envKeys } from "./Location";

/** Of one location: a series for each of `envKeys`. */
interface Summed {
  readonly means: readonly Series[];
  readonly counts?: readonly Series[] | undefined;
}

/** The mean of all their readings: a location that reports more often weighs more. */
export function pooled(locations: readonly Summed[], quantity: number, bucket: number): number | undefined {
  let [sum, count] = [0, 0];
  for (const { means, counts } of locations) {
    const mean = means[quantity]?.[bucket];
    if (mean === undefined) continue;
    const weight = counts?.[quantity]?.[bucket] || 1;
    sum += mean * weight;
    count += weight;
  }
  return count > 0 ? sum / count : undefined;
}

/** A series for each quantity of which any of the devices has readings. */
export async function fetchTrends(client: OrvantaClient, deviceIds: readonly string[], bounds: Bounds) {
  const { answers, failure } = await askEach(deviceIds, async (id): Promise<Summed> => {
    const [means, counts] = await Promise.all([
      fetchBuckets(client, id, envKeys, bounds),
      deviceIds.length > 1 ? fetchBuckets(client, id, envKeys, bounds, "COUNT") : undefined,
    ]);
    return { means, counts };
  });
  const labels = bucketLabels(bounds);
  const trends = envKeys
    .map((key, quantity) => ({ key, values: labels.map((_, bucket) => pooled(answers, quantity, bucket)) }))
    .filter(({ values }) => valuesOf(values).length > 0);
  return { labels, trends, failure };
}
