import { DeviceId, type OrvantaClient, type TimeseriesWindow } from "@kestrin/client";
import * as read from "@/utils/read";
import { fewAtOnce } from "@/utils/fewAtOnce";
import { nextTask } from "@/utils/nextTask";
import { evenStretches, type Bounds } from "@/widgets/trends/buckets";
import { devicesOf, meterKey, type Meter } from "../meters/Meter";
import { toHistory, type History, type MeterHistory, type Sample } from "./History";

// A month of one meter is half a million readings, so the platform sums them up. While a counter only rises, its
// lowest and highest value in a step are its first and last. Single readings are fetched only where it fell.

/** Short enough that the readings around a fall are few; platforms refuse many hundred steps. */
const stepsInBucket = 6;
/** Small enough to be read between two frames. */
const pageSize = 2000;

/** Fails when any device does: a sum that lacks one would pass for a low one. */
export async function fetchHistory(
  client: OrvantaClient,
  meters: readonly Meter[],
  bounds: Bounds,
  signal?: AbortSignal,
): Promise<History> {
  const inTurn = fewAtOnce(24, signal);
  const ofDevices = devicesOf(meters).map(async ({ id }) => {
    // Sending takes its time too: each device gets a task of its own, with room for a frame between them.
    await nextTask();
    const slots = meters.filter(({ deviceId }) => deviceId === id).map(({ slot }) => slot);
    const ask: Ask = (keys, window) =>
      inTurn(() =>
        client.getAttributeService().getTimeseries(DeviceId(id), keys, { ...window, orderBy: "ASC" }),
      );
    return fetchSlots(ask, slots, bounds);
  });
  return toHistory(bounds, (await Promise.all(ofDevices)).flat());
}

type Entries = readonly { key: string; ts: number; value: unknown }[];
type Ask = (keys: readonly string[], window: TimeseriesWindow) => Promise<Entries>;

const samplesOf = (entries: Entries, wanted: string): Sample[] =>
  entries
    .flatMap(({ key, ts, value }): Sample[] => {
      const number = key === wanted ? read.numeric(value) : undefined;
      return number === undefined ? [] : [[ts, number]];
    })
    .sort(([a], [b]) => a - b);

async function fetchSlots(ask: Ask, slots: readonly number[], bounds: Bounds): Promise<MeterHistory[]> {
  const stretches = await Promise.all(
    evenStretches(bounds).map(async ({ startTs, endTs, interval }) => {
      const step = interval / stepsInBucket;
      const summed = (quantity: "power" | "energy", agg: "AVG" | "MIN" | "MAX", length: number) =>
        ask(
          slots.map((slot) => meterKey(slot, quantity)),
          { startTs, endTs, limit: 50_000, agg, interval: length },
        );
      const [means, lows, highs] = await Promise.all([
        summed("power", "AVG", interval),
        summed("energy", "MIN", step),
        summed("energy", "MAX", step),
      ]);
      const stepsOf = (key: string) => {
        const highest = new Map(samplesOf(highs, key));
        return samplesOf(lows, key).map(([time, low]): Step => {
          const from = time - ((time - startTs) % step);
          return { from, to: Math.min(from + step, endTs), low, high: highest.get(time) ?? low };
        });
      };
      return { means, stepsOf };
    }),
  );
  return Promise.all(
    slots.map(async (slot) => {
      const key = meterKey(slot, "energy");
      const power = stretches.flatMap(({ means }) => samplesOf(means, meterKey(slot, "power")));
      const steps = stretches.flatMap(({ stepsOf }) => stepsOf(key));
      return { power, counter: await counterOf(ask, key, steps) };
    }),
  );
}

interface Step {
  readonly from: number;
  readonly to: number;
  readonly low: number;
  readonly high: number;
}

async function counterOf(ask: Ask, key: string, steps: readonly Step[]): Promise<Sample[]> {
  const fellInto = (at: number) => (steps[at]?.low ?? Infinity) < (steps[at - 1]?.high ?? -Infinity);
  // The fall may lie in either of the two steps. A single step has no neighbour that would show one.
  const isDoubtful = (at: number) => steps.length === 1 || fellInto(at) || fellInto(at + 1);
  const parts: (Sample[] | Promise<Sample[]>)[] = [];
  for (let at = 0; at < steps.length; at++) {
    const { from, low, high } = steps[at]!;
    if (isDoubtful(at)) {
      while (at + 1 < steps.length && isDoubtful(at + 1)) at++;
      parts.push(everyReading(ask, key, from, steps[at]!.to));
    } else
      parts.push([
        [from, low],
        [from, high],
      ]);
  }
  return (await Promise.all(parts.map(async (part) => part))).flat();
}

async function everyReading(ask: Ask, key: string, startTs: number, endTs: number): Promise<Sample[]> {
  const page = await ask([key], { startTs, endTs, limit: pageSize });
  const next = Math.max(startTs, ...page.map(({ ts }) => ts)) + 1;
  const rest = page.length >= pageSize && next < endTs ? await everyReading(ask, key, next, endTs) : [];
  return samplesOf(page, key).concat(rest);
}
