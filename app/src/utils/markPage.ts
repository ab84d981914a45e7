/**
 * The `ref` of an element that changes the whole page while it is there: gives the root a class. `:root:has(…)` would
 * have the engine look through the page, and style the root anew, whenever an element comes or goes anywhere.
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
