import type { ComponentProps } from "react";
import BinIcon from "~icons/material-symbols/delete-outline-rounded";
import { KsSpinner } from "../loading/KsProgress";
import type { Icon } from "../surfaces/KsIconChip";
import styles from "./KsIconButton.module.css";

interface Props extends ComponentProps<"button"> {
  icon: Icon;
  /** What it does, for screen readers and on hover. */
  label: string;
  /** Icon size in pixels. */
  size?: number;
  /** The icon spins while its work is under way, and keeps the focus. */
  busy?: boolean;
}

export const KsIconButton = ({
  icon: Icon,
  label,
  size = 24,
  busy = false,
  className = "",
  onClick,
  ...rest
}: Props) => (
  <button
    type="button"
    title={label}
    aria-label={label}
    aria-busy={busy || undefined}
    aria-disabled={busy || undefined}
    {...rest}
    onClick={busy ? undefined : onClick}
    data-bin={Icon === BinIcon || undefined}
    className={`${styles.button} ${className}`}
  >
    {busy ? <KsSpinner size={size - 4} /> : <Icon style={{ fontSize: size }} />}
  </button>
);
