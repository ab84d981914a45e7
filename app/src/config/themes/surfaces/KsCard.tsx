import type { CSSProperties, ReactNode } from "react";
import styles from "./KsCard.module.css";
import { KsPressable, type Pressing } from "./KsPressable";

interface Props extends Pressing {
  children: ReactNode;
  /** Inner padding in pixels. */
  padding?: number;
  /** Any CSS colour for the surface. */
  color?: string | undefined;
  /** A CSS gradient; wins over `color`. */
  gradient?: string | undefined;
  className?: string | undefined;
}

export const KsCard = ({ children, padding = 16, color, gradient, className = "", ...pressing }: Props) => (
  <KsPressable
    {...pressing}
    className={`${styles.card} ${className}`}
    style={
      { "--padding": `${padding}px`, backgroundColor: color, backgroundImage: gradient } as CSSProperties
    }
  >
    {children}
  </KsPressable>
);
