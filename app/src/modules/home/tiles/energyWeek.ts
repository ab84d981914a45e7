import { DeviceId, type OrvantaClient } from "@kestrin/client";
import { dayOf } from "@/utils/days";
import * as read from "@/utils/read";
import { fetchLatest } from "@/utils/services/brand/fetchLatest";

const counter = "addon1_energy";

/** The last seven calendar days, today last. */
export const weekUpTo = (now: number) =>
  [-6, -5, -4, -3, -2, -1, 0].map((day) => ({
    startTs: dayOf(now, day),
    endTs: Math.min(now, dayOf(now, day + 1) - 1),
  }));

export const fetchMeterIds = async (client: OrvantaClient) =>
  Object.entries(await fetchLatest(client, [counter])).flatMap(([id, latest]) =>
    counter in latest ? id : [],
  );

/**
 * The kWh of each day over these meters: the rise from the day's first reading to its last, and 0 for a counter that
 * was reset. Fails when any meter does, since a sum without it would look right.
 */
export const fetchEnergyWeek = async (
  client: OrvantaClient,
  ids: readonly string[],
  now: number,
): Promise<number[]> => {
  const latest = Object.entries(await fetchLatest(client, [counter], ids));
  const usedOn = async (day: { startTs: number; endTs: number }) => {
    const end = async (id: string, orderBy: "ASC" | "DESC") => {
      const window = { ...day, limit: 1, orderBy };
      const [point] = await client.getAttributeService().getTimeseries(DeviceId(id), [counter], window);
      return read.numeric(point?.value);
    };
    const meters = latest.filter(([, values]) => (values[counter]?.ts ?? 0) >= day.startTs);
    const rises = await Promise.all(
      meters.map(async ([id]) => {
        const [first, last] = await Promise.all([end(id, "ASC"), end(id, "DESC")]);
        return first === undefined || last === undefined ? 0 : Math.max(0, last - first);
      }),
    );
    return rises.reduce((sum, rise) => sum + rise, 0);
  };

  // Day by day: all at once, the calls would keep a tap on a switch waiting.
  const days: number[] = [];
  for (const day of weekUpTo(now)) days.push(await usedOn(day));
  return days;
};
