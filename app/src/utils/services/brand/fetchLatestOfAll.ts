import { timeSeriesKey, type OrvantaClient } from "@kestrin/client";
import type { LiveValue } from "../live/LiveValues";
import { everyRow, queryOf } from "./lookUps";

/** The newest readings of these keys, by device and key. Keys that a device never reported are left out. */
export const fetchLatestOfAll = async (
  client: OrvantaClient,
  keys: readonly string[],
): Promise<Record<string, Record<string, LiveValue>>> => {
  const query = { ...queryOf("DEVICE", ["name"], 1000), latestValues: keys.map(timeSeriesKey) };
  return Object.fromEntries(
    (await everyRow(client, query)).map(({ entityId, latest }) => {
      const values = Object.entries(latest["TIME_SERIES"] ?? {}).flatMap(([key, { ts, value }]) =>
        value ? [[key, { ts, value }] as const] : [],
      );
      return [entityId.id, Object.fromEntries(values)];
    }),
  );
};
