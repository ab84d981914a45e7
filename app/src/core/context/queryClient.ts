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

// Delays updates while a tap may be under way, so that an answer doesn't move the page under the finger.
notifyManager.setScheduler((tell) => setTimeout(tell, touchRest()));

/** After a change, the library would still accept the answer of a first load that was requested before it. */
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
 * Reloads what is on screen when a server goes away or returns: failed loads, and data that may have changed meanwhile.
 * The engine only reports the phone's own network, which often stays up while the connection behind it is cut.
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
    // Requests from the outage may never get an answer.
    void queries.invalidateQueries({ type: "active", predicate: isWanted });
  });
