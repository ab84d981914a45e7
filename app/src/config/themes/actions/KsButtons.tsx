import type { ReactNode } from "react";
import styles from "./KsButtons.module.css";

/** Buttons side by side, as far as they fit, that share the width. */
export const KsButtons = ({ children }: { children: ReactNode }) => (
  <div className={styles.buttons}>{children}</div>
);
