/*
 * Draws three lamps and lights the one that the widget's reading selects. The reading becomes a
 * place from 0 to 2, which picks both the lit lamp and the spoken colour.
 */
import { S } from "@/generated/S";
import { clamp, round } from "@/utils/round";
import { useReadingAs } from "../../live/useReading";
import { noValue } from "../../values/formats";
import { numberOrNull } from "../../values/numbers";
import { AppSurface } from "../frame/AppTile";
import { TileLabel } from "../kit/TileLabel";
import type { TileProps } from "../TileProps";
import styles from "./AppTrafficLightTile.module.css";

/**
 * The order counts: the place of a colour is the reading that lights it, and `spoken` must list
 * the names in the same order.
 */
const lamps = ["#ef4444", "#f59e0b", "#22c55e"];

/** Red, amber and green, of which a reading of 0, 1 or 2 lights one. */
export const AppTrafficLightTile = ({ widget, live }: TileProps) => {
  const number = useReadingAs(live, widget.bind.key, (reading) => numberOrNull(reading?.value));
  // Readings beyond the ends light the outer lamps: 7 becomes 2 and -3 becomes 0. Without a number
  // all stay dark.
  const lit = number === undefined ? undefined : clamp(round(number), 0, 2);
  const spoken = [S.scColRed, S.scColAmber, S.scColGreen];
  return (
    <AppSurface>
      <TileLabel widget={widget} />
      {/* oxlint-disable-next-line jsx-a11y/prefer-tag-over-role -- an <img> can't hold the lamps */}
      <span className={styles.plate} role="img" aria-label={lit === undefined ? noValue : spoken[lit]}>
        {lamps.map((color, place) => (
          <i key={color} data-lit={place === lit || undefined} style={{ color }} />
        ))}
      </span>
    </AppSurface>
  );
};
