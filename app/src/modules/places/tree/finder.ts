/**
 * Finds the items with a given text in one of their lines. All lines are joined beforehand, because one search through
 * one text is many times faster than a search in each of thousands of items.
 */
export const finder = <T>(items: readonly T[], wordsOf: (item: T) => string) => {
  const lines = items.map((item) => `${wordsOf(item)}\n`);
  const text = lines.join("");
  let length = 0;
  const ends = lines.map((line) => (length += line.length));

  /** Adds the matching items to `found`, in their order. */
  return (wanted: string, found: { push: (item: T) => unknown }): void => {
    let at = -1;
    for (let index = 0, start = 0; index < ends.length; start = ends[index++]!) {
      if (at < start) at = text.indexOf(wanted, start);
      if (at < 0) return;
      if (at < ends[index]!) found.push(items[index]!);
    }
  };
};
