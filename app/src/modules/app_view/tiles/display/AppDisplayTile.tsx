/*
 * Draws a display tile: the widget's label, and below it the face that its type selects from one
 * table.
 */
import type { ComponentType } from "react";
import type { KindOf } from "../../kinds/catalogue";
import { appColor } from "../../values/colors";
import { AppTile } from "../frame/AppTile";
import { TileLabel } from "../kit/TileLabel";
import type { TileProps } from "../TileProps";
import { Clock } from "./Clock";
import { Compass } from "./Compass";
import { Counter } from "./Counter";
import { Digits } from "./Digits";
import styles from "./Display.module.css";
import { Stats } from "./Stats";

/**
 * The `Record` type makes the compiler ask for a face for each display kind.
 */
const faces: Record<KindOf<"display">, ComponentType<TileProps>> = {
  lcd: Digits,
  segment: Digits,
  compass: Compass,
  clock: Clock,
  stats: Stats,
  counter: Counter,
};

export const AppDisplayTile = (props: TileProps) => {
  const { widget, accent } = props;
  // The cast checks nothing at run time: a type outside the table would give undefined, which
  // React can't render.
  const Face = faces[widget.type as KindOf<"display">];
  return (
    <AppTile tint={appColor(widget.style.color) ?? accent ?? "#38bdf8"} className={styles.tile}>
      <TileLabel widget={widget} />
      <Face {...props} />
    </AppTile>
  );
};
