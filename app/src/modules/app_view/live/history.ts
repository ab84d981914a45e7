import { DeviceId, inTime, type OrvantaClient, type TimeseriesWindow } from "@kestrin/client";
import { reportedUntil } from "@/utils/known";
import { dusted, round } from "@/utils/round";
import { isDeviceRef, type AppBinding } from "../design/AppBinding";
import type { AppPoint } from "../math/series";
import { valueTypeOf } from "../values/codec";
import { numberOrNull } from "../values/numbers";
import { scaled, transformed, valueText } from "../values/transform";

// A failed read throws: an empty list always means that there were no readings.

type Client = Pick<OrvantaClient, "getAttributeService">;

const anHour = 3_600_000;
const answerWithin = 30_000;
const pointsOfAChart = 600;

/** What a channel reported in a window of time, oldest first and as it was received. */
export const readTimeseries = async (
  client: Client,
  { deviceId, channel }: AppBinding,
  window: TimeseriesWindow,
): Promise<AppPoint<unknown>[]> => {
  if (!isDeviceRef(deviceId) || channel === undefined) return [];
  const asked = client.getAttributeService().getTimeseries(DeviceId(deviceId), [channel], window);
  const entries = await inTime(asked, answerWithin);
  return entries.map(({ ts, value }): AppPoint<unknown> => [ts, value]).toSorted(([a], [b]) => a - b);
};

/** The numbers that a chart draws, without received values that aren't numbers. */
export const toNumbers = (binding: AppBinding, points: readonly AppPoint<unknown>[]): AppPoint[] =>
  points.flatMap(([ts, value]): AppPoint[] => {
    const number = numberOrNull(transformed(binding, value));
    return number === undefined ? [] : [[ts, dusted(scaled(binding, number))]];
  });

type Span = Pick<TimeseriesWindow, "startTs" | "endTs">;

/** The last hours until now, or until the channel's last report if that is dated later. */
export const lastHours = (hours: number, heardAt?: number): Span => {
  const endTs = reportedUntil(heardAt);
  return { startTs: endTs - round(hours * anHour), endTs };
};

/**
 * Every reading of up to an hour. Beyond that, `points` averages (for a switch: whether it was on at all), or
 * extremes with `agg`.
 */
export const readHistory = async (
  client: Client,
  binding: AppBinding,
  span: Span,
  points = pointsOfAChart,
  agg: "MIN" | "MAX" | "AVG" = valueTypeOf(binding) === "bool" ? "MAX" : "AVG",
): Promise<AppPoint[]> => {
  if (binding.source === "attribute") return [];
  const length = span.endTs - span.startTs;
  const interval = Math.max(Math.ceil(length / points), 1000);
  const window = length > anHour ? ({ agg, interval, limit: points } as const) : { limit: 5000 };
  return toNumbers(binding, await readTimeseries(client, binding, { ...span, ...window }));
};

export const readTextHistory = async (
  client: Client,
  binding: AppBinding,
  span: Span,
  limit = 20_000,
): Promise<AppPoint<string>[]> => {
  const points = await readTimeseries(client, binding, {
    ...span,
    limit,
    useStrictDataTypes: false,
  });
  return points.map(([ts, value]) => [ts, valueText(value)]);
};
