import type { CSSProperties, ReactNode } from "react";
import styles from "./KsCard.module.css";
import { KsPressable, type Pressing } from "./KsPressable";

interface Props extends Pressing {
  children: ReactNode;
  /** Inner padding in pixels. */
  padding?: number;
  /** Pixels between its parts, which then stand one below the other. */
  gap?: number;
  /** Any CSS colour for the surface. */
  color?: string | undefined;
  /** A CSS gradient; wins over `color`. */
  gradient?: string | undefined;
  className?: string | undefined;
}

export const KsCard = ({
  children,
  padding = 16,
  gap,
  color,
  gradient,
  className = "",
  ...pressing
}: Props) => (
  <KsPressable
    {...pressing}
    className={`${styles.card} ${gap === undefined ? "" : styles.stack} ${className}`}
    style={
      { "--padding": `${padding}px`, gap, backgroundColor: color, backgroundImage: gradient } as CSSProperties
    }
  >
    {children}
  </KsPressable>
);
