import type { ReactNode } from "react";
import { KsStack, QuietFields } from "@/config/themes";
import styles from "./SlotLines.module.css";

/** For slots that hold too little for a card each. */
export const SlotLines = ({ children }: { children: ReactNode }) => (
  <KsStack as="ul" gap={8}>
    <QuietFields value>{children}</QuietFields>
  </KsStack>
);

/** Its number, a field without a label, and perhaps a switch. */
export const SlotLine = ({ number, children }: { number: string; children: ReactNode }) => (
  <li className={styles.line}>
    <bdi className={styles.number}>{number}</bdi>
    {children}
  </li>
);
