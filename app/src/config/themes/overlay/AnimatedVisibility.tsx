import { useState, type ReactNode } from "react";
import styles from "./AnimatedVisibility.module.css";

/** Fades and shrinks its content away and back. Hidden, it takes no room. */
export const AnimatedVisibility = ({ visible, children }: { visible: boolean; children: ReactNode }) => {
  // What is visible from the start is simply there.
  const [returns, setReturns] = useState(!visible);
  if (!visible && !returns) setReturns(true);
  return (
    <div className={styles.content} hidden={!visible} data-returns={returns || undefined}>
      {children}
    </div>
  );
};
