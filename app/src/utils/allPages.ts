import type { PageData } from "@kestrin/client";

/**
 * What all pages of a list hold. `load` has to ask in some order, or the server may leave items out from one page to
 * the next. What is added meanwhile pushes others onto the next page: they come twice, and are here once. A page that
 * brings nothing new is the last, since some servers always tell of another one.
 */
export const allPages = async <Item>(
  load: (page: number) => Promise<Pick<PageData<Item>, "data" | "hasNext">>,
  idOf: (item: Item) => string | undefined,
): Promise<Item[]> => {
  const items = new Map<unknown, Item>();
  for (let page = 0; ; page++) {
    const { data, hasNext } = await load(page);
    const before = items.size;
    for (const item of data) items.set(idOf(item) ?? item, item);
    if (!hasNext || items.size === before) return [...items.values()];
  }
};
