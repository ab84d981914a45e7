import type { CSSProperties, ReactNode } from "react";
import styles from "./KsTileGrid.module.css";

interface Props {
  children: ReactNode;
  /** Widest a tile may be, in pixels. */
  maxTile: number;
  /** Width of a tile for a height of 1. */
  ratio: number;
}

/** Equal tiles, as few in a row as their greatest width allows. */
export const KsTileGrid = ({ children, maxTile, ratio }: Props) => (
  <div className={styles.room}>
    <div className={styles.grid} style={{ "--max": `${maxTile}px`, "--ratio": ratio } as CSSProperties}>
      {children}
    </div>
  </div>
);
