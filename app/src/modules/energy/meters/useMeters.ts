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
/** Searching more devices takes too long for every poll. */
const few = 100;

/** With many devices, meters are searched for only on a visit, on a reload and now and then. */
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

/** The meters that aren't stale. Checked by the clock, so that a meter goes stale even if no answer comes at all. */
export function useLiveMeters(meters: readonly Meter[]): Meter[] {
  const marks = useSyncExternalStore(onEvery.second, () =>
    meters.map((meter) => (isStale(meter, serverNow()) ? "-" : "+")).join(""),
  );
  return meters.filter((_, at) => marks[at] === "+");
}

/** Whether several polls have gone unanswered, as after a return to the app: no meter can be called silent then. */
export function useIsUnasked(): boolean {
  const queries = useQueryClient();
  const answeredAt = () => queries.getQueryState(energyKeys.meters)?.dataUpdatedAt ?? 0;
  return useSyncExternalStore(onEvery.second, () => passedSince(answeredAt()) > 3 * askEvery);
}
