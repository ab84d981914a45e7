import type { ReactNode } from "react";
import styles from "./AnimatedVisibility.module.css";

/** Fades and shrinks its content away. Hidden, it takes no room. */
export const AnimatedVisibility = ({ visible, children }: { visible: boolean; children: ReactNode }) => (
  <div className={styles.content} hidden={!visible}>
    {children}
  </div>
);
