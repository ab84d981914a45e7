import type { Query, QueryFunctionContext } from "@tanstack/react-query";
import { passedSince } from "@/utils/passedSince";

/** Names, and what else seldom changes, are this old at most. */
const wholeFor = 30 * 60_000;

/** When all of a query's data was last asked for. */
const askedForAll = new WeakMap<Query, number>();

/**
 * Lets `renew` update only what changes by itself. Everything is loaded at first, when people pull to refresh, after a
 * change or a failure, once it has become old, and where `renew` gives nothing.
 */
export const renewing = async <T>(
  { client, queryKey }: QueryFunctionContext,
  load: () => Promise<T>,
  renew: (known: T) => Promise<T | undefined>,
): Promise<T> => {
  const query = client.getQueryCache().find({ queryKey, exact: true })!;
  const { data, isInvalidated } = query.state as Query<T>["state"];
  const now = Date.now();
  const isOld = passedSince(askedForAll.get(query) ?? -Infinity) >= wholeFor;
  const renewed = data === undefined || isInvalidated || isOld ? undefined : await renew(data);
  if (renewed !== undefined) return renewed;
  const all = await load();
  askedForAll.set(query, now);
  return all;
};
