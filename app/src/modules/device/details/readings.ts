import { DeviceId, getValueAsString, type OrvantaClient } from "@kestrin/client";
import { reportedUntil } from "@/utils/known";
import * as read from "@/utils/read";
import type { LiveValue } from "@/utils/services/live/LiveValues";
import type { ChartPoint } from "@/widgets/chart/Chart";
import { quantityOf, type Quantity } from "../quantities";

type Client = Pick<OrvantaClient, "getAttributeService">;

/** The newest value of each key that a device reports. */
export type Latest = Readonly<Record<string, LiveValue>>;

export interface Reading extends Quantity {
  readonly key: string;
  readonly fetched: LiveValue;
  /** False for texts, which can't be drawn as a line. */
  readonly hasCourse: boolean;
}

const minute = 60_000;
const day = 24 * 60 * minute;
/** A point for about every pixel of a phone. */
const step = 5 * minute;

const isWord = (value: string | undefined) => value === "true" || value === "false";

/** A value as a number; true is 1. */
export const figureOf = (value: unknown): number | undefined => {
  const on = read.onOff(value);
  return read.numeric(value) ?? (on === undefined ? undefined : Number(on));
};

/** Undefined for a sensor without a value, such as one that has come loose. */
export const wordsOf = ({ text }: Pick<Quantity, "text">, said: string): string | undefined => {
  const figure = figureOf(said);
  if (figure !== undefined) return text(figure);
  return read.isNoValue(said) ? undefined : read.trimmed(said);
};

export const fetchLatest = async (client: Client, id: string): Promise<Latest> => {
  const service = client.getAttributeService();
  const keys = await service.getTimeseriesKeys(DeviceId(id));
  const entries = keys.length > 0 ? await service.getLatestTimeseries(DeviceId(id), keys) : [];
  return Object.fromEntries(
    entries.map((entry) => [entry.key, { ts: entry.ts, value: getValueAsString(entry) }]),
  );
};

/** The most telling first. */
export const readingsOf = (latest: Latest): Reading[] => {
  const meters = new Set(Object.keys(latest).flatMap((key) => /^addon\d+_/.exec(key) ?? []));
  return Object.entries(latest)
    .map(([key, fetched]) => ({
      ...quantityOf(key, { severalMeters: meters.size > 1, isState: isWord(fetched.value) }),
      key,
      fetched,
      hasCourse: figureOf(fetched.value) !== undefined,
    }))
    .sort((one, other) => one.rank - other.rank || one.key.localeCompare(other.key, "en", { numeric: true }));
};

/** Breaks the line where a device was silent for far longer than it usually is. */
export const withGaps = (points: readonly ChartPoint[]): ChartPoint[] => {
  const inOrder = points.toSorted(([one], [other]) => one - other);
  const pauses = inOrder.map(([time], at) => time - (inOrder[at - 1]?.[0] ?? time));
  const usual = Math.max(step, pauses.toSorted((one, other) => one - other)[pauses.length >> 1] ?? 0);
  return inOrder.flatMap((point, at) => (pauses[at]! > 3 * usual ? [[point[0] - 1, null], point] : [point]));
};

export const fetchCourse = async (client: Client, id: string, { key, fetched, isState }: Reading) => {
  const to = reportedUntil(fetched.ts);
  const from = to - day;
  // The platform can aggregate only numbers. For a state it takes the maximum, so that a short "on" isn't lost.
  const condensed = isWord(fetched.value) ? {} : ({ agg: isState ? "MAX" : "AVG", interval: step } as const);
  const asked = { startTs: from, endTs: to, limit: 20_000, ...condensed };
  const entries = await client.getAttributeService().getTimeseries(DeviceId(id), [key], asked);
  const points = entries.map(({ ts, value }): ChartPoint => [ts, figureOf(value)]);
  // Devices tell a state when it changes: silence is no gap there.
  return { from, to, points: isState ? points : withGaps(points) };
};
