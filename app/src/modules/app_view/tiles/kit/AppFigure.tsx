import type { CSSProperties } from "react";
import styles from "./AppFigure.module.css";
import { isNumber } from "./roll";
import { useRolledText } from "./useRolledText";

interface Props {
  text: string;
  /** Shown after a number alone: neither "—" nor "Jammed" has one. */
  unit?: string | undefined;
  /** In pixels at the usual size of text. Without it, `--figure-size` counts. */
  size?: number;
  align?: "start" | "center" | "end";
  /** In the tile's ink, for a value that matters. Otherwise it has the colour of the text around it. */
  inked?: boolean;
  /** Not animated, because it changes too fast under a finger. */
  still?: boolean;
  className?: string | undefined;
}

/** About how many digits wide a text is. */
const widthOf = (text: string) =>
  text.replace(/[.,:\s]/g, "").length + 0.45 * text.replace(/[^.,:\s%A-Z]/g, "").length;

/**
 * The large number of a tile. The digits that change roll up when it rises and down when it falls. It takes the width
 * that it is given (in a row: `flex: 1`), and shrinks to fit it.
 */
export const AppFigure = ({ text, unit = "", size, align, inked, still, className = "" }: Props) => {
  const digits = useRolledText(text, still);
  const after = isNumber(text) ? unit : "";
  const width = widthOf(text) + (after ? 0.5 * widthOf(after) + 0.4 : 0);
  const style = {
    "--digits": width,
    "--figure-size": size && `${size / 16}rem`,
    textAlign: align,
  } as CSSProperties;

  return (
    <span className={`${styles.figure} ${className}`} data-inked={inked || undefined} style={style}>
      <span className={styles.line} data-long={width > 6 || !isNumber(text) || undefined}>
        <bdi>
          <bdi ref={digits} />
          {after === "°" ? after : after && <small> {after}</small>}
        </bdi>
      </span>
    </span>
  );
};
