import { useQueryClient } from "@tanstack/react-query";
import { useRef, useSyncExternalStore } from "react";
import { useServices } from "@/core/context/services";
import type { Load } from "@/core/data/Load";
import { useLoad } from "@/core/data/useLoad";
import { onEvery } from "@/utils/useNow";
import { energyKeys } from "../energyKeys";
import { isStale, type Meter, type MeterDevice } from "./Meter";
import { discoverEnergyDevices, fetchReadings, type Readings } from "./MeterApi";
import { serverNow } from "@/utils/serverTime";

/** The devices are looked for on a visit and on a reload. Their readings come every 15 seconds. */
export function useMeters(): Load<Readings> {
  const { client } = useServices();
  const queries = useQueryClient();
  const devices = useRef<MeterDevice[]>(undefined);
  const readings = useLoad({
    key: energyKeys.meters,
    async load() {
      const before = queries.getQueryData<Readings>(energyKeys.meters);
      const isRefresh = devices.current !== undefined;
      devices.current ??= await discoverEnergyDevices(client);
      const readings = await fetchReadings(client, devices.current, before?.meters);
      // Where nothing comes any more, the last readings stay and go stale.
      return isRefresh && before && readings.meters.length === 0
        ? { ...readings, meters: before.meters }
        : readings;
    },
    every: 15_000,
  });
  return {
    ...readings,
    reload() {
      devices.current = undefined;
      return readings.reload();
    },
  };
}

/** Those that aren't stale. They age by the clock, so that a meter goes stale also when no answer comes at all. */
export function useLiveMeters(meters: readonly Meter[]): Meter[] {
  const marks = useSyncExternalStore(onEvery.second, () =>
    meters.map((meter) => (isStale(meter, serverNow()) ? "-" : "+")).join(""),
  );
  return meters.filter((_, at) => marks[at] === "+");
}
