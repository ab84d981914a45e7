import { useMemo } from "react";
import type { AppWidget } from "../design/AppWidget";
import type { AppZone } from "../design/AppZone";
import { AppBox } from "../layout/AppBox";
import { isSymbol } from "../layout/drawing";
import { gridArea } from "../layout/placement";
import { AppLinked } from "../tiles/AppLinked";
import { TileBox } from "../tiles/TileBox";
import type { TileSetting } from "../tiles/TileProps";
import { AppPipeTile } from "./AppPipeTile";
import styles from "./AppScadaZone.module.css";
import { pipeRoute } from "./pipeRoute";

export interface ScadaZoneProps extends TileSetting {
  /** Its tiles stand at their phone boxes when any has one, else at their own. */
  readonly zone: Pick<AppZone, "widgets">;
  readonly cols: number;
  /** In pixels. */
  readonly rowH: number;
}

/** Pipes have the layers 1 and 2: behind what they join, and in front of frames and pictures. */
const layerOf = ({ type }: AppWidget) => (type === "panel" || type === "image" ? 0 : 3);

const layOut = (widgets: readonly AppWidget[], cols: number) => {
  const placed = widgets.map((widget) => {
    const box = AppBox.clamped(widget.m ?? widget, cols);
    return { widget, box: { ...box, isPipe: widget.type === "pipe" } };
  });
  const pieces = placed
    .filter(({ widget }) => isSymbol(widget) && widget.type !== "image")
    .map(({ box }) => box);
  return placed.map(({ widget, box }) => ({
    widget,
    box,
    laid: box.isPipe && { box, route: pipeRoute(box, pieces) },
  }));
};

/** A plant drawing in one piece. It runs from left to right in every language, as the plant does. */
export const AppScadaZone = ({ zone: { widgets }, cols, rowH, ...setting }: ScadaZoneProps) => {
  const tiles = useMemo(() => layOut(widgets, cols), [widgets, cols]);
  const { nav } = setting;
  return (
    <div
      dir="ltr"
      className={styles.drawing}
      style={{ gridTemplateColumns: `repeat(${cols}, minmax(0, 1fr))`, gridAutoRows: rowH }}
    >
      {tiles.map(({ widget, box, laid }) => {
        if (!laid)
          return (
            <TileBox
              key={widget.id}
              widget={widget}
              {...setting}
              style={{ ...gridArea(box), zIndex: layerOf(widget) }}
            />
          );
        const pipe = <AppPipeTile widget={widget} laid={laid} {...setting} />;
        return (
          <div key={widget.id} data-widget={widget.id} style={gridArea(box)}>
            {nav ? (
              <AppLinked widget={widget} nav={nav}>
                {pipe}
              </AppLinked>
            ) : (
              pipe
            )}
          </div>
        );
      })}
    </div>
  );
};
