/*
 * Chooses the component for a drawing widget by its type: pipes and images have their own, and
 * other types go to AppSymbolTile.
 */
import type { TileProps } from "../tiles/TileProps";
import { AppImageTile } from "./AppImageTile";
import { AppPipeTile } from "./AppPipeTile";
import { AppSymbolTile } from "./AppSymbolTile";

/** Any of the symbols of a plant drawing. */
export const AppScadaTile = (props: TileProps) => {
  const { type } = props.widget;
  const Tile = type === "pipe" ? AppPipeTile : type === "image" ? AppImageTile : AppSymbolTile;
  return <Tile {...props} />;
};
