import type { AppZone } from "../design/AppZone";
import { gridArea } from "../layout/placement";
import { TileBox } from "../tiles/TileBox";
import type { TileSetting } from "../tiles/TileProps";

export interface ScadaZoneProps extends TileSetting {
  /** Its tiles stand at their phone boxes when any has one, else at their own. */
  readonly zone: Pick<AppZone, "widgets">;
  readonly cols: number;
  /** In pixels. */
  readonly rowH: number;
}

/** A plant drawing in one piece. It runs from left to right in every language, as the plant does. */
export const AppScadaZone = ({ zone, cols, rowH, ...setting }: ScadaZoneProps) => (
  <div dir="ltr" style={{ display: "grid", gridTemplateColumns: `repeat(${cols}, 1fr)`, gridAutoRows: rowH }}>
    {zone.widgets.map((widget) => (
      <TileBox key={widget.id} widget={widget} {...setting} style={gridArea(widget.m ?? widget)} />
    ))}
  </div>
);
