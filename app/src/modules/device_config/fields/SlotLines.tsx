import type { ReactNode } from "react";
import { QuietFields } from "@/config/themes";
import styles from "./SlotLines.module.css";

/** For slots that hold too little for a card each. */
export const SlotLines = ({ children }: { children: ReactNode }) => (
  <ul className={styles.lines}>
    <QuietFields value>{children}</QuietFields>
  </ul>
);

/** Its number, a field without a label, and perhaps a switch. */
export const SlotLine = ({ number, children }: { number: string; children: ReactNode }) => (
  <li className={styles.line}>
    <bdi className={styles.number}>{number}</bdi>
    {children}
  </li>
);
