/**
 * The `ref` of an element that changes the whole page while it exists: it gives the root a class. With `:root:has(…)`
 * the engine would search the page, and compute the root's styles again, whenever any element appears or disappears.
 */
export const markPage = (mark: string) => {
  let times = 0;
  const count = (by: number) => {
    times += by;
    document.documentElement.classList.toggle(mark, times > 0);
  };
  return () => {
    count(1);
    return () => count(-1);
  };
};
