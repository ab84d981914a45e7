import { useQueryClient } from "@tanstack/react-query";
import { useRef, useSyncExternalStore } from "react";
import { useLoad } from "@/core/data/useLoad";
import { passedSince } from "@/utils/passedSince";
import { onEvery } from "@/utils/useNow";
import { serverNow } from "@/utils/serverTime";
import { energyKeys } from "../energyKeys";
import { isStale, type Meter } from "./Meter";
import { fetchMeters, renewMeters } from "./MeterApi";

const askEvery = 15_000;
/** To look through more devices takes too long for each turn. */
const few = 100;

/** Among a crowd of devices the meters are looked for on a visit, on a reload and now and then. */
export const useMeters = () => {
  const isCrowd = useRef(false);
  return useLoad<readonly Meter[]>({
    key: energyKeys.meters,
    async load({ client }) {
      const { meters, searched } = await fetchMeters(client);
      isCrowd.current = searched > few;
      return meters;
    },
    renew: async (known, { client }) => (isCrowd.current ? renewMeters(client, known) : undefined),
    every: askEvery,
  });
};

/** Those that aren't stale. They age by the clock, so that a meter goes stale also when no answer comes at all. */
export function useLiveMeters(meters: readonly Meter[]): Meter[] {
  const marks = useSyncExternalStore(onEvery.second, () =>
    meters.map((meter) => (isStale(meter, serverNow()) ? "-" : "+")).join(""),
  );
  return meters.filter((_, at) => marks[at] === "+");
}

/** Nobody has answered for several turns, as on a return to the app: then no meter is known to be silent. */
export function useIsUnasked(): boolean {
  const queries = useQueryClient();
  const answeredAt = () => queries.getQueryState(energyKeys.meters)?.dataUpdatedAt ?? 0;
  return useSyncExternalStore(onEvery.second, () => passedSince(answeredAt()) > 3 * askEvery);
}
