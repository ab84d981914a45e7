/*
 * Draws one zone as a CSS grid. The measured width picks a layout, `placeZone` turns the zone into
 * boxed tiles and a row count, and a zone's drawing, if it has one, goes in ahead of the tiles. A
 * searched tile arrives as `found`, is scrolled to and ringed, and is then given back through
 * `onFound`. The remaining props go unchanged to the tiles and the drawing.
 */
import { useEffect, useMemo, type CSSProperties } from "react";
import { Ks, KsMotion } from "@/config/themes";
import { onEvery } from "@/utils/useNow";
import { useSize } from "@/widgets/useSize";
import type { AppDesign } from "../design/AppDesign";
import type { AppZone } from "../design/AppZone";
import { colsOf, gridArea, layoutFor, placeZone, rowHeightOf } from "../layout/placement";
import { isThronged } from "../live/TileSight";
import { AppScadaZone } from "../scada/AppScadaZone";
import { TileBox } from "../tiles/TileBox";
import type { TileSetting } from "../tiles/TileProps";
import styles from "./ZoneGrid.module.css";

interface Props extends TileSetting {
  design: AppDesign;
  zone: AppZone;
  /** A tile that people searched for. `onFound` clears it once it has been highlighted. */
  found: { readonly widgetId: string } | undefined;
  onFound: (nothing: undefined) => void;
}

/** The page's padding at both sides, which the widths of the layouts include. */
const margins = 20;
const leastFittedRow = 40;

/**
 * 45 tiles make runs of 20, 20 and 5; no tiles make no runs.
 */
const runLength = 20;

/** To reach a tile that changed, React checks all its siblings. In runs, those are few. */
const inRuns = <T,>(all: readonly T[]) =>
  Array.from({ length: Math.ceil(all.length / runLength) }, (_, run) =>
    all.slice(run * runLength, (run + 1) * runLength),
  );

const pointOut = (tile: Element) => {
  tile.scrollIntoView({ block: "center", behavior: KsMotion.still() ? "instant" : "smooth" });
  // The negative offset draws the ring inside the tile's edge, over its own content.
  const ring = { outline: `3px solid ${Ks.palette.accent}`, outlineOffset: "-3px", borderRadius: "30px" };
  // The ring stays at full strength for 70% of the time, 1680 of 2400 ms, and then fades.
  tile.animate([ring, { ...ring, offset: 0.7 }, { ...ring, outline: "3px solid transparent" }], 2400);
};

/** The tiles of a zone, each in its box for a screen of this width. */
export const ZoneGrid = ({ design, zone, found, onFound, ...setting }: Props) => {
  const [grid, size] = useSize({ width: innerWidth - margins, height: 0 });
  // The measured grid lies inside the padding, so 370 becomes 390 before a layout is chosen.
  const width = size.width + margins;
  const [layout, cols] = [layoutFor(width), colsOf(design, zone)];
  const { tiles, drawing, rows } = useMemo(() => placeZone(zone, layout, cols), [zone, layout, cols]);
  // With `fitHeight`, 600 px over 10 rows gives 60 each; over 20 rows it would be 30, so 40 is
  // used.
  const rowH = design.fitHeight ? Math.max(leastFittedRow, size.height / rows) : rowHeightOf(design, width);

  useEffect(() => {
    if (!found) return;
    // Ids are escaped because a quote or backslash in one would break the selector.
    const tile = grid.current?.querySelector(`[data-widget="${CSS.escape(found.widgetId)}"]`);
    if (tile) pointOut(tile);
    // Also called when no tile matched, so a search for a tile that is not drawn here does not
    // stay pending.
    onFound(undefined);
  }, [found, onFound, grid]);

  // Sets the attribute on the element directly, so the check each second does not draw the grid
  // again.
  useEffect(() => onEvery.second(() => grid.current?.toggleAttribute("data-thronged", isThronged())), [grid]);

  return (
    <div
      ref={grid}
      className={styles.grid}
      data-rows={design.fitHeight ? "fitted" : layout === "phone" && !drawing ? "growing" : "fixed"}
      style={
        { "--cols": cols, "--rows": rows, "--row": design.fitHeight ? leastFittedRow : rowH } as CSSProperties
      }
    >
      {drawing && (
        <div className={styles.drawing} style={gridArea(drawing.box)}>
          <AppScadaZone zone={drawing} cols={drawing.cols} rowH={rowH} {...setting} />
        </div>
      )}
      {inRuns(tiles).map((run) =>
        run.map(({ widget, box }) => (
          <TileBox key={widget.id} widget={widget} {...setting} style={gridArea(box)} />
        )),
      )}
    </div>
  );
};
