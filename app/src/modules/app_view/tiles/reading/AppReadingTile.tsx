/*
 * Draws a reading widget from its live value, with the icon and colour that the table has for its
 * type. The value is judged twice, against the limits and against the named states, and the
 * outcome decides colour, wording and layout together. A value with a name is shown as that word,
 * without unit or trail; others are formatted as a figure.
 */
import SensorsIcon from "~icons/material-symbols/sensors-rounded";
import { Ks } from "@/config/themes";
import { useReading } from "../../live/useReading";
import { reportedStateOf, stateOf } from "../../values/codec";
import { appColor, levelColor } from "../../values/colors";
import { fmtMetric, thresholdOf } from "../../values/formats";
import { appUnitOf } from "../../values/units";
import { AppTile } from "../frame/AppTile";
import { useAgo } from "../frame/useAgo";
import { AppFigure } from "../kit/AppFigure";
import { AppTrail } from "../kit/AppTrail";
import { TileLabel } from "../kit/TileLabel";
import type { TileProps } from "../TileProps";
import { appReadingTable } from "./appReadingTable";
import styles from "./AppReadingTile.module.css";

/** One live value as a large figure, with its age and its last hours. It lights up beyond its limits. */
export const AppReadingTile = ({ widget, live, accent }: TileProps) => {
  const reading = useReading(live, widget.bind.key);
  const age = useAgo(reading?.ts ?? 0);
  // A type without a row still draws, with the general icon and a colour from further down the
  // tint's chain.
  const { icon = SensorsIcon, color } = appReadingTable.get(widget.type) ?? {};
  const state = stateOf(widget.bind, reading?.value);
  const alert = levelColor(thresholdOf(reading?.value, widget.opts));
  // A crossed limit goes before the colour of a state. Either one inks the figure, but only a
  // limit lights the tile.
  const telling = alert ?? appColor(state?.color);
  const word = reportedStateOf(widget.bind, reading?.value)?.label ?? state?.label;
  const isNamed = word !== undefined;

  // The widget's own colour comes after the table's, so it counts just for types that have none
  // there.
  return (
    <AppTile
      tint={telling ?? color ?? appColor(widget.style.color) ?? accent ?? Ks.palette.teal}
      light={alert ? "soft" : "none"}
      className={styles.tile}
    >
      <TileLabel widget={widget} icon={icon} />
      <AppFigure
        text={word ?? fmtMetric(widget, reading?.value)}
        unit={isNamed ? "" : appUnitOf(widget)}
        inked={telling !== undefined}
      />
      <span className={styles.age} data-age>
        {age}
      </span>
      {!isNamed && <AppTrail live={live} binding={widget.bind} className={styles.trail} />}
    </AppTile>
  );
};
