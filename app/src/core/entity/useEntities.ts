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

export interface Entities<T> {
  readonly items: readonly T[];
  readonly state: "loading" | "failed" | "ready";
  /** The page after the ones that are there; "none" too while the list is loaded again. */
  readonly next: "ready" | "loading" | "failed" | "none";
  readonly loadNext: () => void;
  /** Loads the list again from its first page; done when that is there or has failed. */
  readonly refresh: () => Promise<void>;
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
  const query = useInfiniteQuery({
    queryKey,
    initialPageParam: first,
    queryFn: ({ pageParam }) => {
      hideNotification();
      return fetchPage(pageParam as K);
    },
    getNextPageParam: (page, _, key: K) => (page.hasNext ? nextKey(key) : undefined),
    staleTime: Infinity,
  });
  const { data, isFetchNextPageError, isFetchingNextPage, hasNextPage } = query;

  const refresh = async () => {
    if (query.isError) {
      await queries.resetQueries({ queryKey, exact: true });
      return;
    }
    await queries.cancelQueries({ queryKey, exact: true });
    // The rows in view stay until their successors are there; the pages below would be loaded one by one.
    queries.setQueryData<typeof data>(
      queryKey,
      (old) => old && { pages: old.pages.slice(0, 1), pageParams: old.pageParams.slice(0, 1) },
    );
    await query.refetch();
  };
  return {
    items: useMemo(() => data?.pages.flatMap((page) => page.data) ?? [], [data]),
    state: query.isError && !isFetchNextPageError ? "failed" : data ? "ready" : "loading",
    next: isFetchingNextPage
      ? "loading"
      : isFetchNextPageError
        ? "failed"
        : hasNextPage && !query.isFetching
          ? "ready"
          : "none",
    loadNext: () => void query.fetchNextPage({ cancelRefetch: false }),
    refresh,
    id: JSON.stringify(queryKey),
  };
};
