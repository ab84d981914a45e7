/*
 * Draws a tinted frame with an optional title, handing its colour to the stylesheet as `--panel`.
 */
import type { CSSProperties } from "react";
import { Ks } from "@/config/themes";
import * as read from "@/utils/read";
import { appColor } from "../../values/colors";
import type { TileProps } from "../TileProps";
import styles from "./decoration.module.css";

/** A frame that stands behind other tiles. */
export const AppPanelTile = ({ widget: { opts, style } }: TileProps) => {
  const color = appColor(style.color) ?? "#64748b";
  const title = read.text(opts["title"]) ?? style.label;
  // The text takes `--backdrop-ink` where an ancestor sets it, and otherwise an ink made from the
  // panel's own colour.
  return (
    <div
      className={styles.panel}
      style={{ "--panel": color, color: `var(--backdrop-ink, ${Ks.ink(color)})` } as CSSProperties}
    >
      {title && (
        <p>
          <bdi>{title}</bdi>
        </p>
      )}
    </div>
  );
};
