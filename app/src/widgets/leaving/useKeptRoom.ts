import { useEffect, useMemo, useState, type Key } from "react";
import { lastAction, lastPress } from "@/config/themes/taps/touch";

/** Long enough for whoever taps once more from doubt. */
const stays = 1500;
/** What begins later was set off by something else. People may be asked first. */
const answered = 20_000;

export interface Rooms<T> {
  readonly items: readonly T[];
  /** Whether the item has left, and if so, whether by something that is already done. */
  readonly leftBy: (item: T) => "deed" | "promise" | undefined;
  /** To be told of each press in an item's row. */
  readonly notePress: (item: T) => void;
}

/** The presses in one row: the first that may have set off what is under way, and the last. */
interface Presses {
  readonly first: number;
  readonly last: number;
}

const sentAway = ({ first, last }: Presses) =>
  lastAction.begun > first &&
  lastAction.begun - first < answered &&
  // Who has pressed elsewhere since may look at other items now.
  lastPress() <= Math.max(lastAction.begun, last);

/**
 * The items of a list, and among them, for a moment, those that people have just made leave it: a list that closes up
 * at once puts the next item's buttons under the finger.
 */
export const useKeptRoom = <T>(items: readonly T[], keyOf: (item: T) => Key | undefined): Rooms<T> => {
  const [pressed] = useState(() => new Map<Key | undefined, Presses>());
  const [{ from, shown, gone }, setState] = useState({
    from: items,
    shown: items,
    gone: new Map<T, boolean>(),
  });

  if (items !== from) {
    const now = pressed.size > 0 ? new Set(items.map(keyOf)) : undefined;
    const isLeft = (item: T) => {
      const presses = pressed.get(keyOf(item));
      return !now!.has(keyOf(item)) && (gone.has(item) || (presses !== undefined && sentAway(presses)));
    };
    const left = now ? shown.filter(isLeft) : [];
    const all = [...items];
    for (const item of left) all.splice(shown.indexOf(item), 0, item);
    const isKnown = left.length === gone.size && left.every((item) => gone.has(item));
    const isDone = (item: T) => lastAction.done > pressed.get(keyOf(item))!.first;
    setState({
      from: items,
      shown: left.length > 0 ? all : items,
      gone: isKnown ? gone : new Map(left.map((item) => [item, gone.get(item) ?? isDone(item)])),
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
      leftBy(item) {
        const isDone = gone.get(item);
        return isDone === undefined ? undefined : isDone ? "deed" : "promise";
      },
      notePress(item) {
        const now = performance.now();
        const before = pressed.get(keyOf(item));
        const isUnderWay = before && lastAction.begun > Math.max(before.first, lastAction.done);
        pressed.set(keyOf(item), { first: isUnderWay ? before.first : now, last: now });
      },
    }),
    [shown, gone, pressed, keyOf],
  );
};
