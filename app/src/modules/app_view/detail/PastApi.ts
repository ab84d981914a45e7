import type { OrvantaClient } from "@kestrin/client";
import { midnights } from "@/utils/days";
import { evenStretches } from "@/widgets/trends/buckets";
import type { AppBinding } from "../design/AppBinding";
import { readTimeseries, toNumbers } from "../live/history";
import type { AppPoint } from "../math/series";
import { stepFor, stepStart, type Course } from "./pastMath";
import { anHour, type Period } from "./span";

type Client = Pick<OrvantaClient, "getAttributeService">;

export interface Readings {
  /** Oldest first, as the device wrote them. */
  readonly points: readonly AppPoint<unknown>[];
  /** There were more, and the oldest are missing. */
  readonly isCut: boolean;
}

type Sum = "AVG" | "MIN" | "MAX";

const pageSize = 10_000;
const longestSilence = 31 * 24 * anHour;

export const PastApi = {
  async course(client: Client, bind: AppBinding, period: Period): Promise<Course> {
    const interval = stepFor(period);
    const first = stepStart(period.from, interval);
    const stretches = evenStretches({ edges: midnights(first, period.to - 1), end: period.to });
    const readStretch = async (agg: Sum, from: number, endTs: number) => {
      const startTs = Math.max(first, from);
      const points = await readTimeseries(client, bind, { startTs, endTs, agg, interval, limit: 1000 });
      // The platform names a step by its middle.
      return toNumbers(bind, points).map(([ts, value]): AppPoint => [
        ts - ((ts - startTs) % interval),
        value,
      ]);
    };
    const read = async (agg: Sum) =>
      (await Promise.all(stretches.map(({ startTs, endTs }) => readStretch(agg, startTs, endTs)))).flat();
    const [avg, low, high] = await Promise.all([read("AVG"), read("MIN"), read("MAX")]);
    return (bind.scale ?? 1) < 0 ? { avg, min: high, max: low } : { avg, min: low, max: high };
  },

  /** Page by page from the newest. Only an empty page ends it: a server may give fewer than it was asked for. */
  async readings(client: Client, bind: AppBinding, { from, to }: Period, most: number): Promise<Readings> {
    let points: AppPoint<unknown>[] = [];
    while (points.length <= most) {
      const endTs = points[0]?.[0] ?? to;
      if (endTs <= from) break;
      const window = { startTs: from, endTs, limit: Math.min(pageSize, most + 1), useStrictDataTypes: false };
      const older = (await readTimeseries(client, bind, window)).filter(([ts]) => ts < endTs);
      if (older.length === 0) break;
      points = older.concat(points);
    }
    return { points: points.slice(-most), isCut: points.length > most };
  },

  /** The value at the start of a period. Many devices report an output only when it changes. */
  async valueAt(client: Client, bind: AppBinding, ts: number): Promise<unknown> {
    const window = { startTs: ts - longestSilence, endTs: ts, limit: 1, useStrictDataTypes: false };
    return (await readTimeseries(client, bind, window))[0]?.[1];
  },
};
