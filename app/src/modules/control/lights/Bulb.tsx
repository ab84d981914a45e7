/*
 * Draws a bulb in the light's colour, marked when it is on and when that colour is pale.
 */
import type { CSSProperties } from "react";
import BulbIcon from "~icons/material-symbols/lightbulb-outline-rounded";
import { cssColorOf, rgbOf, type LightColor } from "@/utils/lightColor";
import type { LightState } from "./LightApi";
import styles from "./lights.module.css";

/** For a light that hasn't told its colour. */
export const white: LightColor = { hue: 30, saturation: 0 };

export const Bulb = ({ state: { on, color = white } }: { state: Partial<LightState> }) => {
  const { r, g, b } = rgbOf(color);
  // Weighs the channels by how bright they look: full green alone gives 150.45 and isn't pale,
  // with full red added it is 226.95.
  const isPale = 0.3 * r + 0.59 * g + 0.11 * b > 170;
  return (
    <span
      className={styles.bulb}
      data-on={on || undefined}
      data-pale={isPale || undefined}
      style={{ "--light": cssColorOf(color) } as CSSProperties}
    >
      <BulbIcon />
    </span>
  );
};
