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
 * A box whose styles, and those of all inside it, read `var(--eased)`: a plain number on its way to `value`.
 * The engine moves it, so no view is drawn again meanwhile.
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
