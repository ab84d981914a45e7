import { DeviceId, type OrvantaClient, type TimeseriesWindow } from "@kestrin/client";
import * as read from "@/utils/read";
import { fewAtOnce } from "@/utils/fewAtOnce";
import { nextTask } from "@/utils/nextTask";
import { evenStretches, type Bounds } from "@/widgets/trends/buckets";
import { devicesOf, isStale, meterKey, type Meter } from "../meters/Meter";
import { toHistory, type History, type MeterHistory, type Sample } from "./History";

// A month of one meter is half a million readings, so the platform aggregates them. While a counter only rises, the
// lowest value of a step is its first, and also ends the step before. Single readings are fetched only around a
// reset.

const hour = 3_600_000;
/** Short steps mean few single readings around a reset, but platforms refuse many hundred steps. */
const stepsInBucket = 6;
/** Small enough to be read between two frames. */
const pageSize = 2000;

/** Fails if any device does, because a sum without it would look like low use. */
export async function fetchHistory(
  client: OrvantaClient,
  meters: readonly Meter[],
  bounds: Bounds,
  signal?: AbortSignal,
): Promise<History> {
  const inTurn = fewAtOnce(24, signal);
  const ofDevices = devicesOf(meters).map(async ({ id }) => {
    // A task of its own for each device, because sending takes time too and would hold up the next frame.
    await nextTask();
    const here = meters.filter(({ deviceId }) => deviceId === id);
    const ask: Ask = (keys, window) =>
      inTurn(() => client.getAttributeService().getTimeseries(DeviceId(id), keys, window));
    return fetchMeters(ask, here, bounds);
  });
  return toHistory(bounds, (await Promise.all(ofDevices)).flat());
}

/** Split into several windows, because platforms limit the number of steps. */
const hoursOf = ({ startTs, endTs }: { startTs: number; endTs: number }): TimeseriesWindow[] => {
  const most = 15 * 24 * hour;
  return Array.from({ length: Math.ceil((endTs - startTs) / most) }, (_, at) => {
    const from = startTs + at * most;
    return { startTs: from, endTs: Math.min(from + most, endTs), interval: hour, limit: 50_000 };
  });
};

type Entries = readonly { key: string; ts: number; value: unknown }[];
type Ask = (keys: readonly string[], window: TimeseriesWindow) => Promise<Entries>;

const samplesOf = (entries: Entries, wanted: string): Sample[] =>
  entries
    .flatMap(({ key, ts, value }): Sample[] => {
      const number = key === wanted ? read.numeric(value) : undefined;
      return number === undefined ? [] : [[ts, number]];
    })
    .sort(([a], [b]) => a - b);

async function fetchMeters(ask: Ask, meters: readonly Meter[], bounds: Bounds): Promise<MeterHistory[]> {
  const start = bounds.edges[0]!;
  const keys = (quantity: "power" | "energy") => meters.map(({ slot }) => meterKey(slot, quantity));
  const sums = Promise.all(
    evenStretches(bounds).map(async (stretch) => {
      const { startTs, endTs, interval } = stretch;
      const length = interval / stepsInBucket;
      // The step before the range shows whether the counter was reset in the first one.
      const from = startTs === start ? startTs - length : startTs;
      const [means, lows] = await Promise.all([
        Promise.all(hoursOf(stretch).map((hours) => ask(keys("power"), { ...hours, agg: "AVG" }))),
        ask(keys("energy"), { startTs: from, endTs, limit: 50_000, agg: "MIN", interval: length }),
      ]);
      const stepsOf = (key: string) =>
        samplesOf(lows, key).map(([time, low]): Step => {
          const begin = time - ((time - from) % length);
          return { from: begin, to: Math.min(begin + length, endTs), low };
        });
      return { means: means.flat(), stepsOf };
    }),
  );
  return Promise.all(
    meters.map(async (meter) => {
      const key = meterKey(meter.slot, "energy");
      // A reading from before an absence, or one dated ahead, doesn't show how the last step ended.
      const [stretches, last] = await Promise.all([
        sums,
        isStale(meter, bounds.end) ? ask([key], { startTs: start, endTs: bounds.end, limit: 1 }) : undefined,
      ]);
      const power = stretches.flatMap(({ means }) => samplesOf(means, meterKey(meter.slot, "power")));
      const steps = stretches.flatMap(({ stepsOf }) => stepsOf(key));
      const newest = last ? samplesOf(last, key)[0]?.[1] : meter.energy;
      const counter = await counterOf(ask, key, steps, newest);
      return { power, counter: counter.filter(([time]) => time >= start) };
    }),
  );
}

interface Step {
  readonly from: number;
  readonly to: number;
  readonly low: number;
}

async function counterOf(ask: Ask, key: string, steps: readonly Step[], newest: number | undefined) {
  const lowAt = (at: number) => (at < steps.length ? steps[at]?.low : newest) ?? -Infinity;
  const fellInto = (at: number) => lowAt(at) < lowAt(at - 1);
  // The reset may lie in either of the two steps. A counter that keeps falling counts backwards, and adds no use.
  const isDoubtful = (at: number) =>
    fellInto(at) !== fellInto(at + 1) || (at === steps.length - 1 && newest === undefined);
  const parts: (Sample[] | Promise<Sample[]>)[] = [];
  for (let at = 0; at < steps.length; at++) {
    const { from, to, low } = steps[at]!;
    if (isDoubtful(at)) {
      while (at + 1 < steps.length && isDoubtful(at + 1)) at++;
      parts.push(everyReading(ask, key, from, steps[at]!.to));
    } else {
      // Use during a silence counts at its end.
      const next = steps[at + 1];
      parts.push([
        [from, low],
        [from, next && next.from > to ? low : Math.max(low, lowAt(at + 1))],
      ]);
    }
  }
  return (await Promise.all(parts.map(async (part) => part))).flat();
}

async function everyReading(ask: Ask, key: string, startTs: number, endTs: number): Promise<Sample[]> {
  const page = await ask([key], { startTs, endTs, limit: pageSize, orderBy: "ASC" });
  const next = Math.max(startTs, ...page.map(({ ts }) => ts)) + 1;
  const rest = page.length >= pageSize && next < endTs ? await everyReading(ask, key, next, endTs) : [];
  return samplesOf(page, key).concat(rest);
}
