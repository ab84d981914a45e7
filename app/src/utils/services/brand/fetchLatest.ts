import { timeSeriesKey, type EntityData, type OrvantaClient } from "@kestrin/client";
import { inBatches } from "@/utils/inBatches";
import type { LiveValue } from "../live/LiveValues";
import { among, everyRow, queryOf } from "./lookUps";

export type Latest = Readonly<Record<string, LiveValue>>;

/** The readings in a row that its query asked for. */
export const latestIn = ({ latest }: Pick<EntityData, "latest">): Latest =>
  Object.fromEntries(
    Object.entries(latest["TIME_SERIES"] ?? {}).flatMap(([key, { ts, value }]) =>
      value ? [[key, { ts, value }]] : [],
    ),
  );

/**
 * The newest readings of these keys, by device and key: of all devices, or of those with these ids. Keys that a device
 * never reported are left out.
 */
export const fetchLatest = async (
  client: OrvantaClient,
  keys: readonly string[],
  ids?: readonly string[],
): Promise<Record<string, Latest>> => {
  if (ids?.length === 0) return {};
  const query = { ...queryOf("DEVICE", ["name"], 1000), latestValues: keys.map(timeSeriesKey) };
  const rows = await everyRow(client, ids ? among(ids, query) : query);
  return Object.fromEntries(rows.map((row) => [row.entityId.id, latestIn(row)]));
};

/** The same for one device. Views that ask at the same time share a request. */
export const latestInBatches = (keys: readonly string[]) =>
  inBatches(
    async ({ client }: { readonly client: OrvantaClient }, ids) =>
      new Map(Object.entries(await fetchLatest(client, keys, ids))),
  );
