import type { PageData } from "@kestrin/client";

/**
 * The items of all pages of a list. `load` has to sort them, or the server may leave items out between two pages. An
 * item that is added meanwhile pushes others onto the next page: duplicates are removed. A page without new items is
 * the last, because some servers always claim that there is another one.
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
