import { useState, type CSSProperties, type KeyboardEvent, type ReactNode } from "react";
import DragIcon from "~icons/material-symbols/drag-indicator";
import { KsIconButton } from "@/config/themes";
import { S } from "@/generated/S";
import { tick } from "@/platform/haptics";
import styles from "./ReorderList.module.css";
import { useRowDrag } from "./useRowDrag";

interface Props<T> {
  items: readonly T[];
  keyOf: (item: T) => string;
  /** For screen readers, which name the handle by it. */
  nameOf: (item: T) => string;
  /** Called once for each move, when the row is let go. */
  onOrder: (items: T[]) => void;
  /** The content beside the handle, such as a KsRow. */
  children: (item: T, index: number) => ReactNode;
}

/** Rows that people put in order by their handles: with a finger, the mouse or the arrow keys. */
export function ReorderList<T>({ items, keyOf, nameOf, onOrder, children }: Props<T>) {
  const [said, setSaid] = useState("");
  const move = (from: number, to: number) => {
    const item = items[from];
    if (item === undefined || to === from || to < 0 || to >= items.length) return;
    onOrder(items.toSpliced(from, 1).toSpliced(to, 0, item));
    setSaid(`${nameOf(item)}: ${S.alOfTotal(to + 1, items.length)}`);
  };
  const { held, shiftOf, take } = useRowDrag(move);

  const onKey = (event: KeyboardEvent, at: number) => {
    const to = { ArrowUp: at - 1, ArrowDown: at + 1, Home: 0, End: items.length - 1 }[event.key];
    if (to === undefined) return;
    event.preventDefault();
    tick();
    move(at, to);
  };
  return (
    <div className={styles.frame}>
      <ol className={styles.list} data-dragging={held !== undefined || undefined}>
        {items.map((item, index) => (
          <li
            key={keyOf(item)}
            className={styles.row}
            data-held={index === held || undefined}
            style={{ "--shift": `${shiftOf(index)}px` } as CSSProperties}
          >
            <div className={styles.content}>{children(item, index)}</div>
            <KsIconButton
              icon={DragIcon}
              label={`${nameOf(item)}: ${S.svhDrag}`}
              className={styles.handle}
              aria-keyshortcuts="ArrowUp ArrowDown Home End"
              data-keeps-drag
              onPointerDown={(event) => take(event, index)}
              onKeyDown={(event) => onKey(event, index)}
            />
          </li>
        ))}
      </ol>
      <output className={styles.said}>{said}</output>
    </div>
  );
}
