import type { ComponentProps, CSSProperties } from "react";
import { isolated } from "../isolated";
import { ink, palette } from "../Ks";
import { KsSpinner } from "../loading/KsProgress";
import type { Icon } from "../surfaces/KsIconChip";
import styles from "./KsButton.module.css";

interface Props extends ComponentProps<"button"> {
  look?: "filled" | "elevated" | "outlined" | "text" | "tinted";
  /** Of a tinted one: any CSS colour, or else the accent. */
  color?: string | undefined;
  /** For what destroys something. */
  danger?: boolean;
  icon?: Icon | undefined;
  /** Shows a spinner and takes no taps. */
  busy?: boolean | undefined;
  /**
   * There is nothing left to do with it. It keeps its place and absorbs taps, so that they don't hit the next button.
   */
  gone?: boolean | undefined;
}

/** An everyday button. The one main action of a page is a KsGradientButton. */
export const KsButton = ({
  look = "filled",
  danger = false,
  icon: Icon,
  busy = false,
  gone = false,
  type = "button",
  className = "",
  color = look === "tinted" ? palette.accent : undefined,
  style,
  onClick,
  children,
  ...rest
}: Props) => (
  <button
    {...rest}
    {...(gone && { disabled: true, "aria-hidden": true })}
    type={busy ? "button" : type}
    className={`${styles.button} ${styles[look]} ${className}`}
    style={color ? ({ "--hue": color, "--color": ink(color), ...style } as CSSProperties) : style}
    data-look={look}
    data-danger={danger || undefined}
    aria-busy={busy || undefined}
    aria-disabled={busy || undefined}
    onClick={busy ? undefined : onClick}
  >
    {busy ? <KsSpinner size={18} /> : Icon && <Icon className={styles.icon} />}
    {isolated(children)}
  </button>
);
