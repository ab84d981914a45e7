import type { CSSProperties } from "react";
import type { Icon } from "@/config/themes";
import styles from "./AppDeviceIcon.module.css";

interface Props {
  icon: Icon;
  /** In pixels. Without it: 42, and 34 in a small tile. */
  size?: number;
  spin?: boolean;
  /** Rings that radiate from it. */
  ping?: boolean;
  /** Blades in place of the icon. */
  fan?: boolean;
}

const FanBlades = () => (
  <svg viewBox="-1 -1 2 2" className={styles.blades} fill="currentColor">
    {[0, 120, 240].map((turn) => (
      <path key={turn} d="M0-.1C-.62-.36-.52-1 .04-1C.44-1 .44-.5 .13-.14z" transform={`rotate(${turn})`} />
    ))}
    <circle r={0.16} />
  </svg>
);

/** The badge in a tile's corner: round, and a rounded square while the tile is fully lit. */
export const AppDeviceIcon = ({ icon: Glyph, size, spin, ping, fan }: Props) => (
  <span
    className={styles.badge}
    style={{ "--badge": size && `${size}px` } as CSSProperties}
    data-ping={ping || undefined}
    aria-hidden
  >
    <span data-spin={spin || undefined}>{fan ? <FanBlades /> : <Glyph />}</span>
  </span>
);
