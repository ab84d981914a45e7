import { useState, type CSSProperties, type ReactNode } from "react";
import styles from "./Cover.module.css";
import { coverColors, coverIcons, isCoverIcon } from "./coverPresets";
import type { DashboardCustomization } from "./DashboardCustomization";

export type CoverChoice = Pick<DashboardCustomization, "icon" | "color" | "image">;

export const isWebPicture = (address: string) => URL.parse(address)?.protocol === "https:";

/**
 * The cover that somebody chose, filling the positioned box around it; nothing when they chose none. What
 * can't be shown here, such as a file of another phone, leaves `fallback`.
 */
export const customCover = (entry: CoverChoice | undefined, fallback: ReactNode): ReactNode => {
  const { icon, color = coverColors.blue, image } = entry ?? {};
  if (icon !== undefined) {
    const Icon = coverIcons[isCoverIcon(icon) ? icon : "chart"];
    return (
      <span className={styles.cover} style={{ "--color": color } as CSSProperties}>
        <Icon className={styles.icon} />
      </span>
    );
  }
  if (image === undefined) return undefined;
  const canShow = isWebPicture(image) || image.startsWith("data:image/");
  return canShow ? <Picture address={image} fallback={fallback} /> : fallback;
};

const Picture = ({ address, fallback }: { address: string; fallback: ReactNode }) => {
  const [broken, setBroken] = useState<string>();
  if (broken === address) return fallback;
  return (
    <img
      className={styles.picture}
      src={address}
      alt=""
      loading="lazy"
      referrerPolicy="no-referrer"
      draggable={false}
      onError={() => setBroken(address)}
    />
  );
};
