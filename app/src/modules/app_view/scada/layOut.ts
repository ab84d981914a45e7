import type { AppWidget } from "../design/AppWidget";
import { isSymbol } from "../layout/drawing";
import type { PlacedTile } from "../layout/placement";
import { pipeRoute } from "./pipeRoute";

/** Pipes have the layers 1 and 2: behind what they join, and in front of frames and pictures. */
export const layerOf = ({ type }: AppWidget): number =>
  type === "panel" || type === "image" ? 0 : type === "pipe" ? 1 : 3;

/** The tiles of a drawing, each pipe with its route between its neighbours. */
export const layOut = (tiles: readonly PlacedTile[]) => {
  const placed = tiles.map(({ widget, box }) => ({
    widget,
    box: { ...box, isPipe: widget.type === "pipe" },
  }));
  const pieces = placed
    .filter(({ widget }) => isSymbol(widget) && widget.type !== "image")
    .map(({ box }) => box);
  return placed.map(({ widget, box }) => ({
    widget,
    box,
    laid: box.isPipe ? { box, route: pipeRoute(box, pieces) } : undefined,
  }));
};
