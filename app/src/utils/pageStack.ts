/**
 * The router's state for a page that starts anew: a destination of the navigation bar, the first page after a
 * sign-in. The way back doesn't lead to what was open before it.
 */
export const startsAnew = { startsAnew: true } as const;

type Entry = { idx?: number; usr?: Partial<typeof startsAnew> | null } | null;

/** Whether the page on screen was opened from another one. The router numbers its entries. */
export const hasPageBelow = (): boolean => {
  const entry = history.state as Entry;
  return (entry?.idx ?? 0) > 0 && !entry?.usr?.startsAnew;
};
