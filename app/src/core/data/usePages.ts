import {
  hashKey,
  replaceEqualDeep,
  useInfiniteQuery,
  useQueryClient,
  type InfiniteData,
} from "@tanstack/react-query";
import { useEffect, useMemo, useRef } from "react";
import { useServices, type Services } from "@/core/context/services";
import { passedSince } from "@/utils/passedSince";
import { sameJson } from "@/utils/sameJson";
import { idOf as ownId } from "@/widgets/idOf";
import type { ChangeableLoad, LoadOptions } from "./Load";
import { heldWith, minute, timing, useLoader, useOutcome, useProvisional } from "./loading";

/** `Place` is what a page is asked for by: its number, or a cursor. */
export interface ListPage<Item, Place> {
  readonly items: readonly Item[];
  /** Undefined on the last page. */
  readonly next: Place | undefined;
  /** On the first page: data that changes with the items of any page, such as counts. */
  readonly summary?: unknown;
}

interface Options<Page extends ListPage<unknown, Place>, Place> extends LoadOptions<Page> {
  readonly first: Place;
  readonly load: (place: Place, services: Services, signal: AbortSignal) => Promise<Page>;
  /**
   * An item that moves to the next page while people read comes twice, and shows once. Define it outside the component,
   * for items whose `id` doesn't tell them apart.
   */
  readonly idOf?: (item: Page["items"][number]) => string;
}

const byId = (item: unknown) => String(ownId(item) ?? item);

/** The end of a list that goes on. `MorePages` draws it. */
export interface More {
  readonly pagesRead: number;
  readonly hasMore: boolean;
  readonly isLoadingMore: boolean;
  /** Why the next page didn't come. What was read stays. */
  readonly moreError: unknown;
  readonly loadMore: () => void;
}

export interface Pages<Page extends ListPage<unknown, unknown>> extends ChangeableLoad<Page["items"]>, More {
  /** For what the server tells beside the items, such as counts. */
  readonly firstPage: Page | undefined;
}

/**
 * A list that loads page by page. A reload loads as many pages as were read, so readers keep their place. While a timer
 * finds the first page and its summary unchanged, the others load only after as many minutes as there are pages. A copy
 * holds the first page. `showAtOnce` changes each page by itself: it can map or filter.
 */
export const usePages = <Page extends ListPage<unknown, Place>, Place>(
  options: Options<Page, Place>,
): Pages<Page> => {
  type Items = Page["items"];
  const { key, first, load, idOf = byId, copy } = options;
  const services = useServices();
  const rest = useRef({ isKept: false, loadedAt: 0 });
  const loader = useLoader<Page>((kept) => ({ pages: [{ ...kept, next: undefined }], pageParams: [first] }));
  const query = useInfiniteQuery({
    ...timing(options),
    initialPageParam: first,
    async queryFn(asked) {
      const place = asked.pageParam as Place;
      const query = asked.client.getQueryCache().find<InfiniteData<Page>>({ queryKey: asked.queryKey })!;
      const { data: held, isInvalidated } = query.state;
      const known = held?.pages[held.pageParams.findIndex((other) => sameJson(other, place))];
      const isFirst = sameJson(place, first);
      if (!isFirst && known && rest.current.isKept) return known;
      const page = await loader(load(place, services, asked.signal), asked, isFirst ? { copy } : {});
      if (!isFirst) return page;
      const isOld = passedSince(rest.current.loadedAt) >= minute * (held?.pages.length ?? 0);
      const isKept = !isInvalidated && !isOld && sameJson(toldBy(page), known && toldBy(known));
      rest.current = { isKept, loadedAt: isKept ? rest.current.loadedAt : Date.now() };
      return page;
    },
    // Some servers name the last page, or an earlier one, as the next: the list would never end.
    getNextPageParam: ({ next }: Page, pages, _, places) =>
      places.some((place) => sameJson(place, next)) || isStuck(pages.map(itemsOf), idOf) ? undefined : next,
    structuralSharing: (held, fresh) =>
      withKnownItems(held as InfiniteData<Page> | undefined, fresh as InfiniteData<Page>, idOf),
  });
  const { changes, showAtOnce } = useProvisional<Items, InfiniteData<Page>>(key, (held, change) => ({
    ...held,
    pages: held.pages.map((page) => ({ ...page, items: change(page.items) })),
  }));

  useFirstPageAfterChange(key);

  const { error, isFetchNextPageError, hasNextPage, isFetchingNextPage, isFetching } = query;
  const failure = isFetchNextPageError ? null : error;
  const pages = heldWith(failure, query.data, options)?.pages;
  const data = useMemo(() => {
    const items = pages?.flatMap((page) =>
      changes.reduce<Items>((shown, change) => change(shown), page.items),
    );
    return items && [...new Map(items.map((item) => [idOf(item), item])).values()];
  }, [pages, changes, idOf]);

  return {
    data,
    showAtOnce,
    ...useOutcome(options, query, failure),
    firstPage: pages?.[0],
    pagesRead: pages?.length ?? 0,
    hasMore: hasNextPage,
    isLoadingMore: hasNextPage && isFetching,
    moreError: isFetchNextPageError && !isFetchingNextPage ? error : undefined,
    loadMore() {
      // Not during a reload: the next page would cancel that, and continue stale rows.
      if (hasNextPage && !isFetching) void query.fetchNextPage();
    },
  };
};

/**
 * Whether a server repeats a page: the last three have the same items. Two may, where new items have pushed the others
 * on.
 */
const isStuck = <Item>(pages: readonly (readonly Item[])[], idOf: (item: Item) => unknown): boolean => {
  const [one = [], ...others] = pages.slice(-3).map((items) => items.map((item) => idOf(item) ?? item));
  return one.length > 0 && others.length === 2 && others.every((other) => sameJson(other, one));
};

const toldBy = ({ items, summary }: ListPage<unknown, unknown>) => [items, summary];

const itemsOf = <Item>({ items }: ListPage<Item, unknown>) => items;

/** A list that is left for another filter starts at its top next time: to reload all its pages would only delay that. */
const useFirstPageAfterChange = (key: LoadOptions<unknown>["key"]) => {
  const queries = useQueryClient();
  const last = useRef(key);
  useEffect(() => {
    const left = last.current;
    last.current = key;
    if (hashKey(left) === hashKey(key)) return;
    const query = queries.getQueryCache().find<InfiniteData<unknown>>({ queryKey: left, type: "inactive" });
    const { data, dataUpdatedAt } = query?.state ?? {};
    if (!data || data.pages.length < 2) return;
    const first = { pages: data.pages.slice(0, 1), pageParams: data.pageParams.slice(0, 1) };
    queries.setQueryData(left, first, { updatedAt: dataUpdatedAt });
  }, [key, queries]);
};

/** An item that hasn't changed stays the same object, also where it has moved, so that its row needn't be drawn. */
const withKnownItems = <Item>(
  held: InfiniteData<ListPage<Item, unknown>> | undefined,
  fresh: InfiniteData<ListPage<Item, unknown>>,
  idOf: (item: Item) => string,
) => {
  if (!held) return fresh;
  const known = new Map(held.pages.flatMap(({ items }) => items).map((item) => [idOf(item), item]));
  const asKnown = (item: Item) => replaceEqualDeep(known.get(idOf(item)), item);
  const pages = fresh.pages.map((page, place) =>
    page === held.pages[place] ? page : { ...page, items: page.items.map(asKnown) },
  );
  return { ...fresh, pages };
};
