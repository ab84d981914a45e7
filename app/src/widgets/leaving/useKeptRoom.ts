import { useEffect, useMemo, useState, type Key } from "react";
import { lastAction } from "@/config/themes/taps/touch";

/** Long enough for whoever taps once more from doubt. */
const stays = 1500;
/** What begins later was set off by something else. People may be asked first. */
const answered = 20_000;

export interface Rooms<T> {
  readonly items: readonly T[];
  readonly isGone: (item: T) => boolean;
  /** To be told of each tap in an item's row. */
  readonly noteTap: (item: T) => void;
}

/**
 * The items of a list, and among them, for a moment, those that people have just made leave it: a list that closes up
 * at once puts the next item's buttons under the finger.
 */
export const useKeptRoom = <T>(items: readonly T[], keyOf: (item: T) => Key | undefined): Rooms<T> => {
  const [tapped] = useState(() => new Map<Key | undefined, number>());
  const [{ from, shown, gone }, setState] = useState({ from: items, shown: items, gone: new Set<T>() });

  if (items !== from) {
    const isLeft = (item: T) => {
      const at = tapped.get(keyOf(item)) ?? Infinity;
      return gone.has(item) || (lastAction() > at && lastAction() - at < answered);
    };
    const now = tapped.size > 0 ? new Set(items.map(keyOf)) : undefined;
    const left = now ? shown.filter((item) => !now.has(keyOf(item)) && isLeft(item)) : [];
    const all = [...items];
    for (const item of left) all.splice(shown.indexOf(item), 0, item);
    setState({ from: items, shown: left.length > 0 ? all : items, gone: new Set(left) });
  }

  useEffect(() => {
    if (gone.size === 0) return undefined;
    const close = () => setState(({ from }) => ({ from, shown: from, gone: new Set() }));
    const timer = setTimeout(close, stays);
    return () => clearTimeout(timer);
  }, [gone]);

  return useMemo(
    () => ({
      items: shown,
      isGone: (item) => gone.has(item),
      noteTap: (item) => void tapped.set(keyOf(item), performance.now()),
    }),
    [shown, gone, tapped, keyOf],
  );
};
