import { useId, type CSSProperties } from "react";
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
export function OvProgressIndicator({ color, size = 50, label = S.ksLoading }: Props) {
  const id = useId();
  return (
    <div
      aria-live="polite"
      className={styles.indicator}
      style={{ color, "--size": `${size}px` } as CSSProperties}
    >
      <svg viewBox="0 0 48 48" role="img" aria-label={label}>
        <defs>
          <clipPath id={`${id}cube`}>
            <path d="M24 3 42 13.4v21.2L24 45 6 34.6V13.4Z" />
          </clipPath>
          <linearGradient id={`${id}light`}>
            <stop offset="0" stopColor="#fff" stopOpacity="0" />
            <stop offset="0.5" stopColor="#fff" stopOpacity="0.85" />
            <stop offset="1" stopColor="#fff" stopOpacity="0" />
          </linearGradient>
        </defs>
        <CubeMark />
        <g clipPath={`url(#${id}cube)`}>
          <rect className={styles.light} width="26" height="72" y="-12" fill={`url(#${id}light)`} />
        </g>
      </svg>
    </div>
  );
}
