import { useStore } from "zustand";
import { appBottomOf } from "../model/boxOperations";
import styles from "./Canvas.module.css";
import { margin } from "./geometry";
import type { Scene } from "./Scene";

const spareRows = 6;

/** A dot at each corner of a cell. It gives the canvas its height, which grows ahead of a tile on its way down. */
export const Dots = ({
  now,
  geometry: { column, row },
  drag,
  areaHeight,
}: Scene & { areaHeight: number }) => {
  const draggedTo = useStore(drag.preview, (preview) => (preview ? appBottomOf(preview.boxes) : 0));
  const rows = Math.max(Math.max(appBottomOf(now.boxes), draggedTo) + spareRows, Math.ceil(areaHeight / row));
  return (
    <div
      className={styles.dots}
      style={{
        height: rows * row + 2 * margin,
        backgroundSize: `${column}px ${row}px`,
        backgroundPosition: `${margin - column / 2}px ${margin - row / 2}px`,
      }}
    />
  );
};
