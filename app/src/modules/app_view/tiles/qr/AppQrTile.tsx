import { create } from "qrcode";
import { useMemo } from "react";
import CodeIcon from "~icons/material-symbols/qr-code-2-rounded";
import { S } from "@/generated/S";
import * as read from "@/utils/read";
import { AppSurface } from "../frame/AppTile";
import { TileNotice } from "../frame/TileNotice";
import type { TileProps } from "../TileProps";
import styles from "./AppQrTile.module.css";

/** In squares of the code. Scanners need it clear. */
const margin = 3;

/** Nothing for a text that is empty or too long. */
const drawingOf = (text: string) => {
  try {
    const { size, data } = create(text, { errorCorrectionLevel: "L" }).modules;
    const squares = Array.from(data, (isDark, place) =>
      isDark ? `M${margin + (place % size)} ${margin + Math.floor(place / size)}h1v1h-1z` : "",
    );
    return { side: size + 2 * margin, path: squares.join("") };
  } catch {
    return undefined;
  }
};

/** A text as a QR code, always dark on white: many scanners read nothing else. */
export const AppQrTile = ({ widget: { opts, style } }: TileProps) => {
  const text = read.trimmed(opts["text"]) ?? "";
  const code = useMemo(() => drawingOf(text), [text]);
  if (!code) return <TileNotice icon={CodeIcon} title={style.label} text={S.avNoQr} />;
  return (
    <AppSurface className={styles.tile}>
      <div className={styles.room}>
        <svg viewBox={`0 0 ${code.side} ${code.side}`} aria-label={S.avQr}>
          <path d={code.path} />
        </svg>
      </div>
      {style.label && <bdi className={styles.label}>{style.label}</bdi>}
    </AppSurface>
  );
};
