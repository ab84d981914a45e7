import type { ComponentProps, CSSProperties } from "react";
import styles from "./AppEased.module.css";

interface Props extends ComponentProps<"span"> {
  value: number;
  /** Where it starts when it is first shown. */
  from?: number;
  /** In milliseconds. */
  duration?: number;
}

/**
 * Provides `var(--eased)` to its own styles and those inside it: a plain number that moves towards `value`. The
 * browser animates it, so no view renders meanwhile.
 */
export const AppEased = ({ value, from = 0, duration = 900, className = "", style, ...rest }: Props) => (
  <span
    {...rest}
    className={`${styles.eased} ${className}`}
    style={
      { "--eased-to": value, "--eased-from": from, "--eased-in": `${duration}ms`, ...style } as CSSProperties
    }
  />
);
