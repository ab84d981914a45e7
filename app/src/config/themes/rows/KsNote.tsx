import type { ReactNode } from "react";
import InfoIcon from "~icons/material-symbols/info-outline-rounded";
import { isolated } from "../isolated";
import { ink } from "../Ks";
import type { Icon } from "../surfaces/KsIconChip";
import styles from "./KsNote.module.css";

interface Props {
  text: ReactNode;
  icon?: Icon | undefined;
  /** Any CSS colour; it is made readable. */
  color?: string | undefined;
  /** On a box tinted with the colour, for what must not be overlooked. */
  boxed?: boolean;
}

/** A remark in small type: a hint under a group, a limit, a warning. */
export const KsNote = ({ text, icon: Icon = InfoIcon, color, boxed = false }: Props) => (
  <p
    className={styles.note}
    data-boxed={boxed || undefined}
    style={{
      color: color && ink(color),
      backgroundColor: boxed && color ? `color-mix(in srgb, ${color} 12%, transparent)` : undefined,
    }}
  >
    <Icon className={styles.icon} />
    <span className={styles.text}>{isolated(text)}</span>
  </p>
);
