import type { CSSProperties } from "react";
import { Ks } from "@/config/themes";
import type { AppDesign } from "../design/AppDesign";
import type { AppZone } from "../design/AppZone";
import { appColor } from "../values/colors";
import styles from "./Backdrop.module.css";

/** Only embedded pictures: any other address would tell a stranger's server who is looking. */
const isPicture = (address: string | undefined) => address?.startsWith("data:image/");

const behind = (design: AppDesign, zone: AppZone | undefined) => {
  const color = appColor(zone?.bgColor);
  return { color, picture: [zone?.bg, color ? undefined : design.bg].find(isPicture) };
};

/**
 * For text that is directly on the backdrop: the user's theme may be dark where the designer chose a light colour or
 * picture, and the other way round.
 */
export const inkOnBackdrop = (design: AppDesign, zone: AppZone | undefined): CSSProperties => {
  const { color, picture } = behind(design, zone);
  const ink = color && Ks.onColor(color);
  const scheme = ink ? (ink === "#ffffff" ? "dark" : "light") : picture ? design.surface : undefined;
  return { "--backdrop-ink": ink, "--backdrop-scheme": scheme } as CSSProperties;
};

/**
 * The background of the tiles: the zone's picture or colour, otherwise the design's picture, otherwise a wash of its
 * accent.
 */
export const Backdrop = ({ design, zone }: { design: AppDesign; zone: AppZone | undefined }) => {
  const { color, picture } = behind(design, zone);
  return (
    <div
      className={styles.backdrop}
      style={{ backgroundColor: color, "--wash": appColor(design.accent) } as CSSProperties}
    >
      {picture ? (
        <img src={picture} alt="" style={{ objectFit: picture === zone?.bg ? zone.bgFit : "cover" }} />
      ) : (
        !color && <div className={styles.wash} data-calm={design.ambient === "calm" || undefined} />
      )}
    </div>
  );
};
