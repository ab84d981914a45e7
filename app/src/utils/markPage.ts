const marks = new Map<string, number>();

const count = (mark: string, by: number) => {
  const times = (marks.get(mark) ?? 0) + by;
  marks.set(mark, times);
  document.documentElement.classList.toggle(mark, times > 0);
};

/**
 * The `ref` of an element that changes the whole page while it is there: gives the root a class. `:root:has(…)` would
 * have the engine look through the page, and style the root anew, whenever an element comes or goes anywhere.
 */
export const markPage = (mark: string) => () => {
  count(mark, 1);
  return () => count(mark, -1);
};
