import {
  notifyManager,
  QueryClient,
  type InvalidateOptions,
  type InvalidateQueryFilters,
  type Query,
} from "@tanstack/react-query";
import { touchRest } from "@/config/themes/taps/touch";
import { failureOf, mayPass } from "@/utils/services/failure/failureOf";
import { passedSince } from "@/utils/passedSince";
import type { CloudStatus } from "@/utils/services/cloud/CloudStatus";

// What an answer brings doesn't move the page under a finger that is just coming down.
notifyManager.setScheduler((tell) => setTimeout(tell, touchRest()));

/** After a change, the engine would take the answer of a first load that was asked for before it. */
class Queries extends QueryClient {
  override invalidateQueries(filters: InvalidateQueryFilters = {}, options: InvalidateOptions = {}) {
    if (options.cancelRefetch !== false && filters.refetchType !== "none")
      for (const query of this.getQueryCache().findAll({
        ...filters,
        type: "active",
        fetchStatus: "fetching",
      }))
        if (query.state.data === undefined) void query.cancel({ silent: true });
    return super.invalidateQueries(filters, options);
  }
}

/** Calls go out even when the phone reports no network: the local network and offline copies work then. */
export const createQueryClient = () =>
  new Queries({
    defaultOptions: {
      queries: { retry: false, networkMode: "always", refetchOnWindowFocus: false, refetchOnReconnect: true },
      mutations: { networkMode: "always" },
    },
  });

/**
 * Loads what is on screen when a server has gone or is back: what had failed, and what may have changed meanwhile. The
 * engine tells only of the phone's own network, which often stays while the way behind it is cut.
 */
export const followServers = (queries: QueryClient, { onChange }: Pick<CloudStatus, "onChange">) =>
  onChange.add((isChanged) => {
    // A playing video, or an answer that was paid for, is left alone.
    const isWanted = (query: Query) =>
      query.state.status === "error"
        ? mayPass(query.state.error) &&
          passedSince(query.state.errorUpdatedAt) >= (failureOf(query.state.error).wait ?? 0)
        : isChanged &&
          query.isStale() &&
          query.observers.some(({ options }) => options.refetchOnWindowFocus !== false);
    // What was asked for during the outage may wait for its answer in vain.
    void queries.invalidateQueries({ type: "active", predicate: isWanted });
  });
