/*
 * Picks the tile that draws a level control by the widget's type and passes all props on.
 */
import type { ComponentType } from "react";
import type { KindOf } from "../../kinds/catalogue";
import type { TileProps } from "../TileProps";
import { AppChoiceTile } from "./AppChoiceTile";
import { AppDimmerTile } from "./AppDimmerTile";
import { AppStepperTile } from "./AppStepperTile";

/**
 * Typed over all kinds of level control, so a kind without a tile fails to compile.
 */
const tiles: Record<KindOf<"levelControl">, ComponentType<TileProps>> = {
  dimmer: AppDimmerTile,
  knob: AppDimmerTile,
  stepper: AppStepperTile,
  setpoint: AppStepperTile,
  select: AppChoiceTile,
  modeselect: AppChoiceTile,
};

export const AppLevelTile = (props: TileProps) => {
  // The cast isn't checked at run time, so only widgets of these kinds may come here.
  const Tile = tiles[props.widget.type as KindOf<"levelControl">];
  return <Tile {...props} />;
};
