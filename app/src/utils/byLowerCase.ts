/** Orders by a text without regard to its case, and the same in every language. */
export const byLowerCase =
  <T>(textOf: (item: T) => string) =>
  (a: T, b: T): number => {
    const [first, second] = [textOf(a).toLowerCase(), textOf(b).toLowerCase()];
    return Number(first > second) - Number(first < second);
  };
