import { notifyManager, QueryClient } from "@tanstack/react-query";
import { touchRest } from "@/config/themes/taps/touch";
import type { CloudStatus } from "@/utils/services/cloud/CloudStatus";

// What an answer brings doesn't move the page under a finger that is just coming down.
notifyManager.setScheduler((tell) => setTimeout(tell, touchRest()));

/** Calls go out even when the phone reports no network: the local network and offline copies work then. */
export const createQueryClient = () =>
  new QueryClient({
    defaultOptions: {
      queries: { retry: false, networkMode: "always", refetchOnWindowFocus: false, refetchOnReconnect: true },
      mutations: { networkMode: "always" },
    },
  });

/**
 * Loads what had failed once the cloud is back. The engine tells only of the phone's own network, which often stays
 * while the way behind it is cut.
 */
export const retryWhenBack = (queries: QueryClient, { reachable }: Pick<CloudStatus, "reachable">) =>
  reachable.subscribe((isBack) => {
    if (isBack)
      void queries.refetchQueries({ type: "active", predicate: ({ state }) => state.status === "error" });
  });
