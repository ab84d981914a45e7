import type { ComponentProps } from "react";
import BinIcon from "~icons/material-symbols/delete-outline-rounded";
import type { Icon } from "../surfaces/KsIconChip";
import styles from "./KsIconButton.module.css";

interface Props extends ComponentProps<"button"> {
  icon: Icon;
  /** What it does, for screen readers and on hover. */
  label: string;
  /** Icon size in pixels. */
  size?: number;
}

export const KsIconButton = ({ icon: Icon, label, size = 24, className = "", ...rest }: Props) => (
  <button
    type="button"
    title={label}
    aria-label={label}
    {...rest}
    data-bin={Icon === BinIcon || undefined}
    className={`${styles.button} ${className}`}
  >
    <Icon style={{ fontSize: size }} />
  </button>
);
