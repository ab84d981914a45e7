/*
 * Draws a decorative line whose thickness becomes its width if vertical and its height otherwise.
 */
import { appColor } from "../../values/colors";
import { numberOrNull } from "../../values/numbers";
import type { TileProps } from "../TileProps";
import styles from "./decoration.module.css";

export const AppLineTile = ({ widget: { opts, style } }: TileProps) => {
  // A missing or unreadable thickness becomes 3, and a negative one 0.
  const thickness = Math.max(0, numberOrNull(opts["thickness"]) ?? 3);
  const size = opts["orientation"] === "vertical" ? { width: thickness } : { height: thickness };
  return (
    <div className={styles.line} aria-hidden>
      <div style={{ ...size, background: appColor(style.color) ?? "#94a3b8" }} />
    </div>
  );
};
