import {
  nextPageLink,
  nextQuery,
  type EntityDataQuery,
  type PageData,
  type PageLink,
  type TimePageLink,
} from "@kestrin/client";
import type { QueryKey } from "@tanstack/react-query";
import { usePages, type ListPage, type Pages } from "../data/usePages";

/** What a page of a list is asked for with. */
type PageKey = TimePageLink | EntityDataQuery;

/** The first page of a list, newest first. */
export const firstPage = (textSearch?: string): PageLink => ({
  pageSize: 20,
  page: 0,
  textSearch,
  sortOrder: { property: "createdTime", direction: "DESC" },
});

const nextKey = (key: PageKey) => ("pageLink" in key ? nextQuery(key) : nextPageLink(key));

export interface Entities<T> extends Pages<ListPage<T, PageKey>> {
  /** Distinguishes this list from those of other search texts. */
  readonly name: string;
}

/**
 * A list of the platform's entities, page by page. `name` is the head of its query key: invalidate it after a change.
 * Another `first` key, such as one with another search text, is another list.
 */
export const useEntities = <T, K extends PageKey>(
  name: QueryKey,
  first: K,
  fetchPage: (key: K) => Promise<PageData<T>>,
): Entities<T> => ({
  name: JSON.stringify(first),
  ...usePages<ListPage<T, PageKey>, PageKey>({
    key: [...name, first],
    first,
    async load(key) {
      const { data, hasNext } = await fetchPage(key as K);
      return { items: data, next: hasNext ? nextKey(key) : undefined };
    },
  }),
});
