import type { ComponentType, CSSProperties, SVGProps } from "react";
import styles from "./KsIconChip.module.css";

/** An icon as `~icons/…` gives it. */
export type Icon = ComponentType<SVGProps<SVGSVGElement>>;

interface Props {
  icon: Icon;
  /** Any CSS colour. */
  color?: string | undefined;
  /** Side in pixels. */
  size?: number;
}

/** An icon on a square tinted with its own colour. It says nothing that the text beside it doesn't. */
export const KsIconChip = ({ icon: Icon, color = "var(--ks-accent)", size = 40 }: Props) => (
  <span className={styles.chip} style={{ "--color": color, "--size": `${size}px` } as CSSProperties}>
    <Icon />
  </span>
);
