import type { ReactNode } from "react";
import styles from "./StateFace.module.css";

interface Props {
  /** An `AppDeviceIcon`, or a lamp of that size. */
  badge: ReactNode;
  label: string;
  /** The state is written in the tile's ink. */
  inked?: boolean;
  /** The state in a word. */
  children: ReactNode;
}

/** What a tile shows of a thing that is in one state or another: a badge, its name, and that state. */
export const StateFace = ({ badge, label, inked, children }: Props) => (
  <span className={styles.face}>
    {badge}
    <span className={styles.words}>
      <bdi className={styles.label}>{label}</bdi>
      <span className={styles.state} data-inked={inked || undefined}>
        {children}
      </span>
    </span>
  </span>
);
