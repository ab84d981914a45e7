import { useRef, useState, type CSSProperties, type Key, type ReactNode } from "react";
import { Virtualizer, WindowVirtualizer, type VirtualizerHandle, type WindowVirtualizerHandle } from "virtua";
import { memo } from "@/utils/locale/memo";
import styles from "./EndlessList.module.css";
import { idOf } from "./idOf";
import { useListAnchor } from "./useListAnchor";
import { useListPlace } from "./useListPlace";

interface Props<T> {
  items: readonly T[];
  children: (item: T, index: number) => ReactNode;
  /** Identifies an item when others are added or removed, so that its row keeps its state. Its `id` by default. */
  keyOf?: KeyOf<T> | undefined;
  /** More than one makes a grid. */
  columns?: number;
  /** Between rows and between columns, in pixels. */
  gap?: number;
  /** Pixels to render beyond what is in view. By default enough that even a fast flick shows no gap. */
  ahead?: number;
  /**
   * In pixels, for rows of similar height: a new list then renders no more of them than it needs. Without it nothing is
   * rendered `ahead` until rows of a whole screen's height were seen, which in a sheet takes a scroll.
   */
  rowHeight?: number;
  /** Distinguishes it from other lists on its page: people who return find this list as they left it. */
  place?: string | undefined;
  /**
   * For a single column that is reloaded while people read: the visible rows keep their place when rows above are added
   * or removed.
   */
  anchored?: boolean;
  /**
   * For rows that change by themselves all the time: each gets a layer of its own, so that a change doesn't repaint all
   * of them.
   */
  live?: boolean;
}

type KeyOf<T> = (item: T) => Key | undefined;

/** The `keyOf` of a list that changes with each key of a search: reusing rows is faster than creating new ones. */
export const byPlace = () => undefined;

/** An item without a key is known by its place. */
const keyAt = <T,>(items: readonly T[], index: number, keyOf: KeyOf<T>): Key => {
  const key = keyOf(items[index]!);
  return key === undefined ? index : `item ${key}`;
};

/**
 * A virtualized list of any length. Place it inside the element that scrolls; only the rows in view, and a few more,
 * are in the page.
 */
export const EndlessList = <T,>(props: Props<T>) => {
  const { items, children, keyOf = idOf, columns = 1, gap = 8, ahead = 600, rowHeight, place } = props;
  const [list, setList] = useState<HTMLDivElement | null>(null);
  const handle = useRef<VirtualizerHandle & WindowVirtualizerHandle>(null);
  const length = Math.ceil(items.length / columns);
  const { scroller, startMargin, cache } = useListPlace(list, handle, length, place);
  useListAnchor(items, {
    list,
    scroller: props.anchored ? scroller : null,
    handle,
    keyAt: (all, index) => keyAt(all, index, keyOf),
  });

  const row = (_: unknown, index: number) => {
    const first = index * columns;
    // In a grid an item moves between rows when others are added or removed, so a row's key is its position, and the
    // cells have the keys of the items.
    const key = columns === 1 ? keyAt(items, first, keyOf) : index;
    return <Row key={key} items={items} first={first} columns={columns} keyOf={keyOf} draw={children} />;
  };

  const common = {
    data: { length },
    cache,
    ref: handle,
    bufferSize: ahead,
    itemSize: rowHeight && rowHeight + gap,
  };
  return (
    <div
      ref={setList}
      className={styles.list}
      data-even={rowHeight && ""}
      data-live={props.live || undefined}
      style={{ "--gap": `${gap}px`, "--columns": columns } as CSSProperties}
    >
      {scroller === document.documentElement ? (
        <WindowVirtualizer {...common}>{row}</WindowVirtualizer>
      ) : (
        scroller && (
          <Virtualizer {...common} scrollRef={{ current: scroller as HTMLElement }} startMargin={startMargin}>
            {row}
          </Virtualizer>
        )
      )}
    </div>
  );
};

interface RowProps<T> {
  items: readonly T[];
  /** Index of the first item in the row. */
  first: number;
  columns: number;
  keyOf: KeyOf<T>;
  draw: (item: T, index: number) => ReactNode;
}

/** Memoised, so that scrolling only renders new rows. */
const Row = memo(({ items, first, columns, keyOf, draw }: RowProps<unknown>) => (
  <div className={styles.row}>
    {items.slice(first, first + columns).map((item, cell) => (
      <div key={keyAt(items, first + cell, keyOf)}>{draw(item, first + cell)}</div>
    ))}
  </div>
)) as <T>(props: RowProps<T>) => ReactNode;
