import type { ReactNode } from "react";
import styles from "./Columns.module.css";

/** Two `Column`s of a `wide` page: side by side where there is room, else one under the other. */
export const Columns = ({ children }: { children: ReactNode }) => (
  <div className={styles.columns}>{children}</div>
);

export const Column = ({ children }: { children: ReactNode }) => (
  <div className={styles.column}>{children}</div>
);
