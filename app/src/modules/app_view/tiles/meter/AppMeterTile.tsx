/*
 * Shows one number as a filled shape with its figure and unit. The reading goes through `meterOf`,
 * which yields the level from 0 to 1, the colour and whether a limit is passed; the type of the
 * widget then picks the shape. Each shape gets only that level, so ranges and limits are settled
 * before anything is drawn.
 */
import { useReadingAs } from "../../live/useReading";
import { fmtMetric, noValue } from "../../values/formats";
import { numberOrNull } from "../../values/numbers";
import { appUnitOf } from "../../values/units";
import { AppTile } from "../frame/AppTile";
import { AppDial } from "../kit/AppDial";
import { AppEased } from "../kit/AppEased";
import { AppFigure } from "../kit/AppFigure";
import { TileLabel } from "../kit/TileLabel";
import type { TileProps } from "../TileProps";
import { AppLiquid } from "./AppLiquid";
import styles from "./AppMeterTile.module.css";
import { meterOf } from "./meterOf";

/**
 * Types outside this set, "levelbar" and "bargauge" among them, fall through to a tank, a glyph or
 * a bar.
 */
const dials = new Set(["progress", "donut", "multiring", "speedo"]);

/**
 * Hidden from screen readers, like the other shapes here, because the figure beside it gives the
 * reading as text.
 */
const Battery = ({ level }: { level: number }) => (
  <span className={styles.battery} aria-hidden>
    <AppEased value={level} />
  </span>
);

/**
 * A bar is lit up to four times the level: 0.75 lights bars 1 to 3, and 0 lights none.
 */
const Signal = ({ level }: { level: number }) => (
  <span className={styles.signal} aria-hidden>
    {[1, 2, 3, 4].map((bar) => (
      <i key={bar} data-lit={bar <= level * 4 || undefined} style={{ "--bar": bar } as object} />
    ))}
  </span>
);

/**
 * Used for every type with neither a dial, a tank nor a glyph. Only "ramp" sets `isRamp`.
 */
const AppLevelBar = ({ level, isRamp }: { level: number; isRamp: boolean }) => (
  <span className={styles.bar} data-ramp={isRamp || undefined} aria-hidden>
    <AppEased value={level} />
  </span>
);

/** A reading as a level between two ends: a dial, a tank, a bar, a battery or the bars of a signal. */
export const AppMeterTile = ({ widget, live, accent }: TileProps) => {
  const { type, bind, opts } = widget;
  const value = useReadingAs(live, bind.key, (reading) => reading?.value);
  const { level, color, isAlarmed } = meterOf(widget, value, accent);
  // `meterOf` gives an absent reading a level too, so the placeholder text is what tells "no
  // value" from a real zero.
  const text = numberOrNull(value) === undefined ? noValue : fmtMetric(widget, value);
  const figure = { text, unit: appUnitOf(widget) };

  // A level bar is a tank unless `orient` is exactly "horizontal", so a missing option gives the
  // tank. It returns early and passes no alarm light on, but a passed limit still shows through
  // `color`.
  if (type === "levelbar" && opts["orient"] !== "horizontal")
    return (
      <AppTile tint={color}>
        <AppLiquid level={level}>
          <TileLabel widget={widget} />
          <AppFigure {...figure} />
        </AppLiquid>
      </AppTile>
    );

  // Undefined for the other types, which makes the markup below choose the bar and its layout.
  const Glyph = type === "battery" ? Battery : type === "signal" ? Signal : undefined;
  return (
    <AppTile tint={color} light={isAlarmed ? "soft" : "none"} className={styles.tile}>
      <TileLabel widget={widget} wraps />
      {dials.has(type) ? (
        <AppDial value={level} sweep={type === "speedo" ? 270 : 360} thin={type === "donut"}>
          <AppFigure {...figure} inked={isAlarmed} align="center" />
        </AppDial>
      ) : (
        <span className={Glyph ? styles.withGlyph : styles.withBar}>
          <AppFigure {...figure} inked={isAlarmed} className={styles.figure} />
          {Glyph ? <Glyph level={level} /> : <AppLevelBar level={level} isRamp={type === "ramp"} />}
        </span>
      )}
    </AppTile>
  );
};
