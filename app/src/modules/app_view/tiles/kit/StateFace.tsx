import type { ReactNode } from "react";
import styles from "./StateFace.module.css";
import { TileName } from "./TileName";

interface Props {
  /** An `AppDeviceIcon`, or a lamp of that size. */
  badge: ReactNode;
  label: string;
  /** The state is written in the tile's ink. */
  inked?: boolean;
  /** The state in a word. */
  children: ReactNode;
}

/** The content of a tile for a thing with states: a badge, its name and its state. */
export const StateFace = ({ badge, label, inked, children }: Props) => (
  <span className={styles.face}>
    {badge}
    <span className={styles.words}>
      <span className={styles.label}>
        <TileName text={label} />
      </span>
      <span className={styles.state} data-inked={inked || undefined}>
        {children}
      </span>
    </span>
  </span>
);
