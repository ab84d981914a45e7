import type { Location } from "react-router";

/**
 * The router's state for a page without a way back: a destination of the navigation bar, or the first page after a
 * sign-in.
 */
export const startsAnew = { startsAnew: true } as const;

type Entry = { idx?: number; key?: string; usr?: Partial<typeof startsAnew> | null } | null;

let turn = 0;

/** For the next person at a wall: all pages begin at their top again, including the one on screen. */
export const forgetPlaces = () => {
  turn++;
  scrollTo({ top: 0, behavior: "instant" });
};

/**
 * The key under which people find a page as they left it: one for each visit, but a single one for a destination of the
 * navigation bar. The first page after any start has the key "default", which must not restore the position of another
 * page.
 */
export const visitOf = ({ key, pathname, state }: Pick<Location<unknown>, "key" | "pathname" | "state">) =>
  key === "default" || pathname === "/home" || (state && typeof state === "object" && "startsAnew" in state)
    ? `${pathname} ${turn}`
    : key;

/** The same of the page on screen. */
export const visitNow = (): string => {
  const { key = "default", usr: state } = (history.state ?? {}) as NonNullable<Entry>;
  return visitOf({ key, pathname: location.pathname, state });
};

/** Whether the page on screen was opened from another one. The router numbers its entries. */
export const hasPageBelow = (): boolean => {
  const entry = history.state as Entry;
  return (entry?.idx ?? 0) > 0 && !entry?.usr?.startsAnew;
};
