/*
 * Draws the text from a widget's options as a QR code above its label, or shows a notice when no
 * code can be made of it.
 */
import CodeIcon from "~icons/material-symbols/qr-code-2-rounded";
import { S } from "@/generated/S";
import * as read from "@/utils/read";
import { useQrPicture } from "@/widgets/QrCode";
import { AppSurface } from "../frame/AppTile";
import { TileNotice } from "../frame/TileNotice";
import type { TileProps } from "../TileProps";
import styles from "./AppQrTile.module.css";

/** The margin in squares of the code: scanners need it clear. */
const look = { margin: 3, errorCorrectionLevel: "L" } as const;

export const AppQrTile = ({ widget: { opts, style } }: TileProps) => {
  const text = read.trimmed(opts["text"]) ?? "";
  // Level L spends the least room on error correction, so the longest texts fit.
  const { data: picture, isError } = useQrPicture(text, look);
  // Empty, or too long.
  if (isError) return <TileNotice icon={CodeIcon} title={style.label} text={S.avNoQr} />;
  // Until the picture is ready its room is empty, while the label already shows.
  return (
    <AppSurface className={styles.tile}>
      <div className={styles.room}>{picture && <img alt={S.avQr} src={picture} />}</div>
      {style.label && <bdi className={styles.label}>{style.label}</bdi>}
    </AppSurface>
  );
};
