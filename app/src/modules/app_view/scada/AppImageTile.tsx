/*
 * Shows a picture with an optional caption, or an icon and a short text if the options name no
 * picture.
 */
import PictureIcon from "~icons/material-symbols/image-outline-rounded";
import { S } from "@/generated/S";
import * as read from "@/utils/read";
import { OvImage } from "@/widgets/OvImage";
import type { TileProps } from "../tiles/TileProps";
import styles from "./AppImageTile.module.css";

/** The designer's own picture, for things without a symbol. */
export const AppImageTile = ({ widget: { opts, style } }: TileProps) => {
  // `image` goes before `url`, which counts only if the first gives no text.
  const image = read.text(opts["image"]) ?? read.text(opts["url"]);
  // Undefined leaves the attribute out altogether, so CSS can test for its presence.
  return (
    <figure className={styles.picture} data-covers={opts["fit"] === "cover" || undefined}>
      {style.label && <figcaption dir="auto">{style.label}</figcaption>}
      {image ? (
        <OvImage image={image} />
      ) : (
        <span className={styles.none}>
          <PictureIcon />
          {S.avNoImage}
        </span>
      )}
    </figure>
  );
};
