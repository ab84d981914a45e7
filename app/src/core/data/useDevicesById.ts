import { useMemo } from "react";
import { inBatches } from "@/utils/inBatches";
import { fetchDevicesAnywhere } from "@/utils/services/brand/fetchDevicesEverywhere";
import { devicesKey } from "./devicesKey";
import { useLoad } from "./useLoad";

const ask = inBatches(fetchDevicesAnywhere);

export const deviceByIdKey = (...ids: readonly string[]) => [...devicesKey, "by id", ...ids] as const;

/**
 * These devices, as far as they exist. One name doesn't need the list of all, and views that ask at once share a call.
 */
export const useDevicesById = (ids: readonly string[]) => {
  const wanted = [...new Set(ids)].toSorted();
  return useLoad({
    key: deviceByIdKey(...wanted),
    load: async (services) =>
      (await Promise.all(wanted.map((id) => ask(services, id)))).filter((one) => one !== null),
    freshFor: 60_000,
    enabled: wanted.length > 0,
  });
};

/** `data` is null where there is no such device. */
export const useDevice = (id: string | undefined) => {
  const load = useDevicesById(id ? [id] : []);
  const { data } = load;
  return useMemo(() => ({ error: load.error, data: data && (data[0] ?? null) }), [load.error, data]);
};
