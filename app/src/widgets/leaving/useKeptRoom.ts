import { useEffect, useMemo, useState, type Key } from "react";
import { lastAction, lastPress } from "@/config/themes/taps/touch";

/** Long enough for whoever taps once more from doubt. */
const stays = 1500;
/** What begins later was set off by something else. People may be asked first. */
const answered = 20_000;

export interface Rooms<T> {
  readonly items: readonly T[];
  /** Of an item that has left: when the tap was that sent it away. */
  readonly sentAwayAt: (item: T) => number | undefined;
  /** To be told of each press in an item's row. */
  readonly notePress: (item: T) => void;
}

/** The presses in one row: the first that may have set off what is under way, and the last. */
interface Presses {
  readonly first: number;
  readonly last: number;
}

const isSentAway = ({ first, last }: Presses) => {
  const { begun } = lastAction.getState();
  // Who has pressed elsewhere since may look at other items now.
  return begun > first && begun - first < answered && lastPress() <= Math.max(begun, last);
};

/**
 * The items of a list, and among them, for a moment, those that people have just made leave it: a list that closes up
 * at once puts the next item's buttons under the finger.
 */
export const useKeptRoom = <T>(items: readonly T[], keyOf: (item: T) => Key | undefined): Rooms<T> => {
  const [pressed] = useState(() => new Map<Key | undefined, Presses>());
  const [{ from, shown, gone }, setState] = useState({
    from: items,
    shown: items,
    gone: new Map<T, number>(),
  });

  if (items !== from) {
    const now = pressed.size > 0 ? new Set(items.map(keyOf)) : undefined;
    const isLeft = (item: T) => {
      const presses = pressed.get(keyOf(item));
      return !now!.has(keyOf(item)) && (gone.has(item) || (presses !== undefined && isSentAway(presses)));
    };
    const left = now ? shown.filter(isLeft) : [];
    const all = [...items];
    for (const item of left) all.splice(shown.indexOf(item), 0, item);
    const isKnown = left.length === gone.size && left.every((item) => gone.has(item));
    setState({
      from: items,
      shown: left.length > 0 ? all : items,
      gone: isKnown ? gone : new Map(left.map((item) => [item, pressed.get(keyOf(item))!.first])),
    });
  }

  useEffect(() => {
    if (gone.size === 0) return undefined;
    const close = () => setState(({ from }) => ({ from, shown: from, gone: new Map() }));
    const timer = setTimeout(close, stays);
    return () => clearTimeout(timer);
  }, [gone]);

  return useMemo(
    () => ({
      items: shown,
      sentAwayAt: (item) => gone.get(item),
      notePress(item) {
        const now = performance.now();
        const before = pressed.get(keyOf(item));
        const { begun, done } = lastAction.getState();
        const isUnderWay = before && begun > Math.max(before.first, done);
        pressed.set(keyOf(item), { first: isUnderWay ? before.first : now, last: now });
      },
    }),
    [shown, gone, pressed, keyOf],
  );
};
