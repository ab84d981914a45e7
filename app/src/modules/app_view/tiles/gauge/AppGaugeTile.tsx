/*
 * Draws a reading on a dial, with its figure and unit in the middle. The options give the range,
 * the coloured zones and the threshold; a threshold colour takes over the tile's tint and lights
 * it softly.
 */
import { Ks } from "@/config/themes";
import { useReadingAs } from "../../live/useReading";
import { appColor, levelColor } from "../../values/colors";
import { fmtMetric, noValue, thresholdOf } from "../../values/formats";
import { appUnitOf } from "../../values/units";
import { AppTile } from "../frame/AppTile";
import { AppDial } from "../kit/AppDial";
import { AppFigure } from "../kit/AppFigure";
import { TileLabel } from "../kit/TileLabel";
import type { TileProps } from "../TileProps";
import styles from "./AppGaugeTile.module.css";
import { gaugeShare, gaugeZones } from "./gaugeScale";

export const AppGaugeTile = ({ widget, live, accent }: TileProps) => {
  const { bind, opts, style } = widget;
  const value = useReadingAs(live, bind.key, (reading) => reading?.value);
  const figure = fmtMetric(widget, value);
  // With a range of 0 to 100, warn 60 and crit 80 give green up to 0.6, amber up to 0.8 and red
  // beyond.
  const zones = gaugeZones(opts);
  const alert = levelColor(thresholdOf(value, opts));
  // A dial with zones is green while calm, to match its healthy zone. Only one without zones takes
  // the widget's own colour, then the accent.
  const calm = zones.length > 0 ? Ks.palette.success : (appColor(style.color) ?? accent ?? Ks.palette.accent);

  // Without a number there is no share, and the dial rests at 0. The same 0 stands for any value
  // at or below the minimum, so only the figure tells them apart.
  return (
    <AppTile tint={alert ?? calm} light={alert ? "soft" : "none"} className={styles.tile}>
      <TileLabel widget={widget} wraps />
      <AppDial value={gaugeShare(value, opts) ?? 0} sweep={240} bands={zones} childY={0.5}>
        <AppFigure text={figure} inked={alert !== undefined} className={styles.figure} />
        <bdi className={styles.unit}>{figure !== noValue && appUnitOf(widget)}</bdi>
      </AppDial>
    </AppTile>
  );
};
