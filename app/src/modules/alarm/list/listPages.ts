import { isObject, type JsonObject } from "@kestrin/client";
import type { InfiniteData, QueryClient } from "@tanstack/react-query";
import type { ListPage } from "@/core/data/usePages";
import * as read from "@/utils/read";
import type { KestrinBackend } from "@/utils/services/brand/KestrinBackend";
import { AlarmApi, alarmKeys, readCounts, readPage, type AlarmCounts } from "../AlarmApi";
import type { AlarmQuery } from "../AlarmQuery";
import type { AlarmRow } from "../AlarmRow";

/** What stands above the rows. */
export interface Summary {
  readonly counts: AlarmCounts;
  readonly total: number;
}

/** Only the first page has a summary, and the replies that it was read from. */
export interface AlarmListPage extends ListPage<AlarmRow, number> {
  readonly summary?: Summary;
  /** Undefined for the copy on the phone. */
  readonly loadedAt?: number;
  readonly replies?: { list?: JsonObject; counts?: JsonObject };
}

/** The counts load together with the first page, so that the chips match the rows. */
export const loadListPage = async (
  backend: KestrinBackend,
  query: AlarmQuery,
  page: number,
): Promise<AlarmListPage> => {
  const replies: AlarmListPage["replies"] = {};
  const [{ items, total, hasNext }, counts] = await Promise.all([
    AlarmApi.list(backend, query, page, (reply) => (replies.list = reply)),
    page === 0 ? AlarmApi.counts(backend, query.site, (reply) => (replies.counts = reply)) : undefined,
  ]);
  const next = hasNext ? page + 1 : undefined;
  return counts
    ? { items, next, summary: { counts, total }, loadedAt: Date.now(), replies }
    : { items, next };
};

/** Each list shows a changed alarm as it is now, or drops it, before it has loaded again. */
export const showInLists = (queries: QueryClient, changed: AlarmRow) => {
  const { id, acknowledged, cleared, shelf } = changed;
  for (const { queryKey, state } of queries.getQueryCache().findAll({ queryKey: alarmKeys.lists })) {
    const status = queryKey[2] as AlarmQuery["status"];
    const isDone = (status === "unack" && acknowledged) || (status === "shelved" && !shelf);
    const belongs = status === "any" || ((status === "cleared") === cleared && !isDone);
    const update = (row: AlarmRow) => (row.id !== id ? row : belongs ? changed : []);
    const updateAll = (held: InfiniteData<AlarmListPage> | undefined) =>
      held && { ...held, pages: held.pages.map((page) => ({ ...page, items: page.items.flatMap(update) })) };
    queries.setQueryData(queryKey, updateAll, { updatedAt: state.dataUpdatedAt });
  }
};

/** The copy holds the replies as they came, so that any version of the app can read it. */
export const listCopy = {
  name: "alarms",
  write: (page: AlarmListPage) => page.replies,
  read(stored: unknown): AlarmListPage | undefined {
    const { list, counts } = read.object(stored);
    if (!isObject(list) || !isObject(counts)) return undefined;
    const { items, total } = readPage(list);
    return { items, next: undefined, summary: { counts: readCounts(counts), total } };
  },
};
