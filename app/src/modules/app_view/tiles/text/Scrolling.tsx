import type { ComponentProps } from "react";
import styles from "./Scrolling.module.css";

type Props = ComponentProps<"div">;

/**
 * The scrolling rest of a tile, for long content. It scrolls with the keyboard, and with a finger even on a tile that
 * is a link.
 */
export const Scrolling = ({ className = "", ...rest }: Props) => (
  // oxlint-disable-next-line jsx-a11y/no-noninteractive-tabindex -- What scrolls must take the focus.
  <div tabIndex={0} {...rest} className={`${styles.scrolling} ${className}`} />
);

/** An inset for what machines write. Holding it selects text. */
export const Well = ({ className = "", ...rest }: Props) => (
  <Scrolling data-holds {...rest} className={`${styles.well} ${className}`} />
);
