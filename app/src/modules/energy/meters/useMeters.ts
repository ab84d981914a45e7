import { useQueryClient } from "@tanstack/react-query";
import { useRef, useSyncExternalStore } from "react";
import { useServices } from "@/core/context/services";
import type { Load } from "@/core/data/Load";
import { useLoad } from "@/core/data/useLoad";
import { passedSince } from "@/utils/passedSince";
import { isDenied } from "@/utils/services/device/callDevice";
import { onEvery } from "@/utils/useNow";
import { energyKeys } from "../energyKeys";
import { isStale, type Meter, type MeterDevice } from "./Meter";
import { discoverEnergyDevices, fetchReadings, type Readings } from "./MeterApi";
import { serverNow } from "@/utils/serverTime";

const askEvery = 15_000;
/** Devices are renamed, added and deleted while a page stays open. */
const lookEvery = 30 * 60_000;

/** The devices are looked for on a visit, on a reload and now and then. Their readings come every 15 seconds. */
export function useMeters(): Load<Readings> {
  const { client } = useServices();
  const queries = useQueryClient();
  const found = useRef<{ devices: MeterDevice[]; at: number }>(undefined);
  const lookAgainIfLost = (failure: unknown) => {
    if (isDenied(failure)) found.current = undefined;
  };
  const readings = useLoad({
    key: energyKeys.meters,
    async load() {
      const before = queries.getQueryData<Readings>(energyKeys.meters);
      const isRefresh = found.current !== undefined;
      if (!found.current || passedSince(found.current.at) > lookEvery)
        found.current = { devices: await discoverEnergyDevices(client), at: Date.now() };
      const { devices } = found.current;
      const readings = await fetchReadings(client, devices, before?.meters).catch((error: unknown) => {
        lookAgainIfLost(error);
        throw error;
      });
      lookAgainIfLost(readings.failure);
      // Where nothing comes any more, the last readings stay and go stale.
      return isRefresh && before && readings.meters.length === 0
        ? { ...readings, meters: before.meters }
        : readings;
    },
    every: askEvery,
  });
  return {
    ...readings,
    reload() {
      found.current = undefined;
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

/** Nobody has answered for several turns, as on a return to the app: then no meter is known to be silent. */
export const useIsUnasked = ({ loadedAt }: Pick<Load<Readings>, "loadedAt">): boolean =>
  useSyncExternalStore(onEvery.second, () => loadedAt !== undefined && passedSince(loadedAt) > 3 * askEvery);
