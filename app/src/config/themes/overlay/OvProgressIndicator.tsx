import type { CSSProperties } from "react";
import { S } from "@/generated/S";
import { CubeMark } from "../surfaces/CubeMark";
import styles from "./OvProgressIndicator.module.css";

interface Props {
  /** Any CSS colour; the theme's primary one unless given. */
  color?: string;
  /** Side in pixels. */
  size?: number;
  label?: string;
}

/** The brand's cube, with a light that runs over it for as long as something loads. */
export const OvProgressIndicator = ({ color, size = 50, label = S.ksLoading }: Props) => (
  <div
    aria-live="polite"
    className={styles.indicator}
    style={{ color, "--size": `${size}px` } as CSSProperties}
  >
    <svg viewBox="0 0 48 48" role="img" aria-label={label}>
      <CubeMark />
    </svg>
    <span className={styles.light} />
  </div>
);
