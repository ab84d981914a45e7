import type { ReactNode } from "react";
import styles from "./CardButtons.module.css";

/** Under the cards of a page: the buttons that make another one. */
export const CardButtons = ({ children }: { children: ReactNode }) => (
  <div className={styles.buttons}>{children}</div>
);
