import { useMemo } from "react";
import type { AppZone } from "../design/AppZone";
import { groupOf } from "../kinds/kindGroups";
import { AppBox } from "../layout/AppBox";
import { gridArea } from "../layout/placement";
import { AppLinked } from "../tiles/AppLinked";
import { TileBox } from "../tiles/TileBox";
import type { TileSetting } from "../tiles/TileProps";
import { AppPipeTile } from "./AppPipeTile";
import styles from "./AppScadaZone.module.css";
import { layerOf, layOut } from "./layOut";

export interface ScadaZoneProps extends TileSetting {
  /** Its tiles use their phone boxes if any has one, otherwise their own. */
  readonly zone: Pick<AppZone, "widgets">;
  readonly cols: number;
  /** In pixels. */
  readonly rowH: number;
}

/** A plant drawing in one piece. It runs from left to right in every language, as the plant does. */
export const AppScadaZone = ({ zone: { widgets }, cols, rowH, ...setting }: ScadaZoneProps) => {
  const tiles = useMemo(
    () => layOut(widgets.map((widget) => ({ widget, box: AppBox.clamped(widget.m ?? widget, cols) }))),
    [widgets, cols],
  );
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
              // Captions and frames belong to the drawing, and have no details to open.
              nav={groupOf(widget.type) === "text" ? undefined : nav}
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
