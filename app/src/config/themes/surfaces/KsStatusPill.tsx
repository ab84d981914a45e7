/*
 * Shows a short label in a pill, handing its stylesheet the given colour and the `ink` derived
 * from it, with a dot only on request.
 */
import type { CSSProperties } from "react";
import { ink } from "../Ks";
import styles from "./KsStatusPill.module.css";

interface Props {
  label: string;
  /** Any CSS colour. */
  color: string;
  dot?: boolean;
}

export const KsStatusPill = ({ label, color, dot = false }: Props) => (
  <span className={styles.pill} style={{ "--color": color, "--ink": ink(color) } as CSSProperties}>
    {dot && <span className={styles.dot} />}
    <span className={styles.label} dir="auto">
      {label}
    </span>
  </span>
);
