import type { OrvantaClient } from "@kestrin/client";
import { fewAtOnce } from "@/utils/fewAtOnce";
import { isMissing } from "@/utils/services/failure/failureOf";
import { bucketLabels, type Bounds } from "@/widgets/trends/buckets";
import { fetchBuckets, valuesOf, type Series } from "@/widgets/trends/fetchBuckets";
import { envKeys } from "./Location";

/** Of one location: a series for each of `envKeys`. */
interface Summed {
  readonly means: readonly Series[];
  readonly counts?: readonly Series[] | undefined;
  /** The lowest and highest values of the range, if the means hide them. */
  readonly ends?: readonly (readonly Series[])[];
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

/** A series for each quantity of which any of the devices has readings. Fails where there are only failures to show. */
export async function fetchTrends(
  client: OrvantaClient,
  deviceIds: readonly string[],
  bounds: Bounds,
  signal: AbortSignal,
) {
  const inTurn = fewAtOnce(24, signal);
  const bucketsOf = (id: string, agg?: "COUNT" | "MIN" | "MAX", within = bounds) =>
    inTurn(() => fetchBuckets(client, id, envKeys, within, agg));
  const [first = 0, second = 0] = bounds.edges;
  const whole = { ...bounds, edges: [first, bounds.edges.at(-1)!] };
  // The mean of a day hides its hottest hour.
  const wanted = second - first > 12 * 3_600_000 ? (["MIN", "MAX"] as const) : [];
  const outcomes = await Promise.allSettled(
    deviceIds.map(async (id): Promise<Summed> => {
      const [means, counts, ...ends] = await Promise.all([
        bucketsOf(id),
        deviceIds.length > 1 ? bucketsOf(id, "COUNT") : undefined,
        ...wanted.map((agg) => bucketsOf(id, agg, whole)),
      ]);
      return { means, counts, ends };
    }),
  );
  const answers = outcomes.flatMap((one) => (one.status === "fulfilled" ? [one.value] : []));
  // A device that has just been deleted doesn't count as a failure.
  const failure = outcomes
    .map((one): unknown => (one.status === "rejected" ? one.reason : undefined))
    .find((reason) => reason !== undefined && !isMissing(reason));
  if (answers.length === 0 && failure !== undefined) throw failure;
  const labels = bucketLabels(bounds);
  const trends = envKeys
    .map((key, quantity) => ({
      key,
      values: labels.map((_, bucket) => pooled(answers, quantity, bucket)),
      ends: valuesOf(answers.flatMap(({ ends = [] }) => ends.map((end) => end[quantity]?.[0]))),
    }))
    .filter(({ values }) => valuesOf(values).length > 0);
  return { labels, trends, failure };
}
