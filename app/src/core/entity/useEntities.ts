import {
  nextPageLink,
  nextQuery,
  type EntityDataQuery,
  type PageData,
  type PageLink,
  type TimePageLink,
} from "@kestrin/client";
import { useInfiniteQuery, useQueryClient, type QueryKey } from "@tanstack/react-query";
import { useMemo, useState } from "react";
import { hideNotification } from "@/config/themes";
import { idOf } from "@/widgets/idOf";
import type { Load } from "../data/Load";
import { isStuck } from "../data/isStuck";
import { isOld, useFailureReport } from "../data/loading";
import { useShownOnPage } from "../data/PageLoads";

/** What a page of a list is asked for with. */
export type PageKey = TimePageLink | EntityDataQuery;

/** The first page of a list, newest first. */
export const firstPage = (textSearch?: string, pageSize = 20): PageLink => ({
  pageSize,
  page: 0,
  ...(textSearch ? { textSearch } : {}),
  sortOrder: { property: "createdTime", direction: "DESC" },
});

const nextKey = <K extends PageKey>(key: K) => ("pageLink" in key ? nextQuery(key) : nextPageLink(key)) as K;

/** Each visit of a page loads its list anew; who comes back finds the list as it was. */
const visit = () => (history.state as { key?: string } | null)?.key ?? "first";

/** What moved to the next page while people read comes twice, and shows once. */
const once = <T>(items: readonly T[]): readonly T[] => [
  ...new Map(items.map((item) => [idOf(item) ?? item, item])).values(),
];

/** Its `reload` starts again from the first page. */
export interface Entities<T> extends Load<readonly T[]> {
  /** The page after the ones that are there; "none" too while those are loaded again or couldn't be. */
  readonly next: "ready" | "loading" | "failed" | "none";
  readonly loadNext: () => void;
  readonly id: string;
}

/**
 * A list that the server gives page by page. `name` is the head of the list's query key: invalidate it after a
 * change. Another `first` key, such as one with another search text, starts the list anew.
 */
export const useEntities = <T, K extends PageKey>(
  name: QueryKey,
  first: K,
  fetchPage: (key: K) => Promise<PageData<T>>,
): Entities<T> => {
  const [visited] = useState(visit);
  const queryKey = [...name, visited, first];
  const queries = useQueryClient();
  const reportFailure = useFailureReport();
  const query = useInfiniteQuery({
    queryKey,
    initialPageParam: first,
    queryFn: async ({ pageParam }) => {
      hideNotification();
      return fetchPage(pageParam as K).catch(reportFailure);
    },
    getNextPageParam: (page, pages, key: K) =>
      page.hasNext &&
      !isStuck(
        pages.map(({ data }) => data),
        idOf,
      )
        ? nextKey(key)
        : undefined,
    refetchOnMount: ({ state }) => state.isInvalidated,
    refetchOnWindowFocus: isOld,
  });
  const { data, dataUpdatedAt, isFetchNextPageError, isFetchingNextPage, hasNextPage } = query;
  const hasFailed = query.isError && !isFetchNextPageError;

  const reload = async () => {
    if (!data) {
      await queries.resetQueries({ queryKey, exact: true });
      return;
    }
    await queries.cancelQueries({ queryKey, exact: true });
    // The rows in view stay until their successors are there; the pages below would be loaded one by one.
    const first = { pages: data.pages.slice(0, 1), pageParams: data.pageParams.slice(0, 1) };
    queries.setQueryData<typeof data>(queryKey, first, { updatedAt: dataUpdatedAt });
    const { isError } = await query.refetch();
    if (isError) queries.getQueryCache().find({ queryKey, exact: true })?.setState({ data });
  };
  const loaded = {
    error: hasFailed ? query.error : undefined,
    lastKnown: hasFailed && data ? dataUpdatedAt : undefined,
    loadedAt: data && dataUpdatedAt,
    reload,
  };
  useShownOnPage(loaded);
  return {
    ...loaded,
    data: useMemo(() => data && once(data.pages.flatMap((page) => page.data)), [data]),
    next: isFetchingNextPage
      ? "loading"
      : isFetchNextPageError
        ? "failed"
        : hasNextPage && !query.isFetching && !hasFailed
          ? "ready"
          : "none",
    loadNext: () => void query.fetchNextPage({ cancelRefetch: false }),
    id: JSON.stringify(queryKey),
  };
};
