import { sameJson } from "@/utils/sameJson";

/**
 * Whether a server doesn't turn its pages: the last three hold the same. Two may, where new items have pushed the
 * others on.
 */
export const isStuck = <Item>(
  pages: readonly (readonly Item[])[],
  idOf: (item: Item) => unknown,
): boolean => {
  const [one = [], ...others] = pages.slice(-3).map((items) => items.map((item) => idOf(item) ?? item));
  return one.length > 0 && others.length === 2 && others.every((other) => sameJson(other, one));
};
