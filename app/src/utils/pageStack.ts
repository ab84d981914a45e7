import type { Location } from "react-router";

/**
 * The router's state for a page that starts anew: a destination of the navigation bar, the first page after a
 * sign-in. The way back doesn't lead to what was open before it.
 */
export const startsAnew = { startsAnew: true } as const;

type Entry = { idx?: number; key?: string; usr?: Partial<typeof startsAnew> | null } | null;

let turn = 0;

/** For whoever comes next to a wall: the pages begin at their top again, also the one on screen. */
export const forgetPlaces = () => {
  turn++;
  scrollTo({ top: 0, behavior: "instant" });
};

/**
 * Under what people find a page again as they left it: each visit by itself, but a destination of the navigation bar
 * however they return to it. Every page that the app starts with has the key "default", and must not open where another
 * one was left.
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
