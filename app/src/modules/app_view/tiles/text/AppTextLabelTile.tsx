/*
 * Draws the widget's text, or its label if there is none, straight onto the page with the designed
 * colour, size, weight and alignment.
 */
import { Ks } from "@/config/themes";
import * as read from "@/utils/read";
import { appColor } from "../../values/colors";
import type { TileProps } from "../TileProps";
import styles from "./decoration.module.css";
import { fontSizeOf } from "./textWording";

/** Words without a card. */
export const AppTextLabelTile = ({ widget: { opts, style } }: TileProps) => {
  const color = appColor(style.color);
  // Only "left" and "right" are taken over; anything else is centred.
  const { align } = opts;
  return (
    <div className={styles.text}>
      <p
        dir="auto"
        style={{
          color: color && Ks.ink(color),
          fontSize: fontSizeOf(opts["size"], 18),
          fontWeight: opts["bold"] === true ? 800 : 500,
          textAlign: align === "left" || align === "right" ? align : "center",
        }}
      >
        {read.text(opts["text"]) ?? style.label}
      </p>
    </div>
  );
};
