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
  /** What makes an item the same one when others come and go, so that its row keeps its state. Its `id` unless given. */
  keyOf?: KeyOf<T> | undefined;
  /** More than one makes a grid. */
  columns?: number;
  /** Between rows and between columns, in pixels. */
  gap?: number;
  /** Pixels drawn beyond what is in view. Enough, unless given, that a hard flick meets no gap. */
  ahead?: number;
  /**
   * In pixels, where rows are about alike: a new list then draws no more of them than it needs. Without it nothing
   * is drawn `ahead` until rows of a whole screen's height were seen, which in a sheet takes a scroll.
   */
  rowHeight?: number;
  /** Tells it from others of its page: people who come back find this list as they left it. */
  place?: string | undefined;
  /** For one column that is loaded anew while people read: what they look at stays when rows above come or go. */
  anchored?: boolean;
  /** Rows change by themselves, all the time: each gets a layer, so that a change doesn't record all of them anew. */
  live?: boolean;
}

type KeyOf<T> = (item: T) => Key | undefined;

/** The `keyOf` of a list that each key of a search changes: to fill rows anew is quicker than to make new ones. */
export const byPlace = () => undefined;

/** An item without a key is known by its place. */
const keyAt = <T,>(items: readonly T[], index: number, keyOf: KeyOf<T>): Key => {
  const key = keyOf(items[index]!);
  return key === undefined ? index : `item ${key}`;
};

/** A virtualized list, of any length. Stands inside what scrolls; only the rows in view, and a few more, are in the page. */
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
    // In a grid an item changes rows as others come and go: there the rows are places, and the cells have the keys.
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

/** Kept as it is while others come and go: scrolling draws nothing but the rows that come. */
const Row = memo(({ items, first, columns, keyOf, draw }: RowProps<unknown>) => (
  <div className={styles.row}>
    {items.slice(first, first + columns).map((item, cell) => (
      <div key={keyAt(items, first + cell, keyOf)}>{draw(item, first + cell)}</div>
    ))}
  </div>
)) as <T>(props: RowProps<T>) => ReactNode;
