import type { JsonObject } from "@kestrin/client";
import * as read from "@/utils/read";
import { clamp } from "@/utils/round";
import { aboveZero } from "../../design/fields";
import { AppBox } from "../../layout/AppBox";
import { appDrawingIds, appZoneBoxes, type AppEditLayout } from "../../layout/boxes";
import { mostCols } from "../../layout/placement";
import type { Boxes } from "../model/boxOperations";
import { tilesOf, zonesOf } from "../model/zones";

/** The zone that is being edited, in the layout that is being edited. */
export interface CurrentZone {
  readonly zones: readonly JsonObject[];
  /** Undefined in a design without zones. */
  readonly zone: JsonObject | undefined;
  /** In the order of drawing. */
  readonly tiles: readonly JsonObject[];
  readonly cols: number;
  readonly rowH: number;
  /** By tile id, as the dashboard's page draws them: a box that is stored outside the grid is moved inside. */
  readonly boxes: Boxes;
  /** The tiles that a phone keeps in one piece. None on the other layouts. */
  readonly drawing: ReadonlySet<string>;
  readonly hasSymbols: boolean;
}

export const colsIn = (design: JsonObject, zone: JsonObject | undefined): number =>
  clamp(read.whole(aboveZero(zone?.["cols"]) ?? aboveZero(design["cols"])) ?? 12, 1, mostCols);

export const currentZoneOf = (design: JsonObject, zoneIndex: number, layout: AppEditLayout): CurrentZone => {
  const zones = zonesOf(design);
  const zone = zones[zoneIndex];
  const [tiles, cols] = [tilesOf(zone), colsIn(design, zone)];
  const drawn = appDrawingIds(tiles);
  const drawing = layout === "phone" ? drawn : new Set<string>();
  const boxes = appZoneBoxes(tiles, layout, cols);
  // Kept in one piece, a drawing may be wider than its zone.
  for (const [id, box] of boxes) boxes.set(id, AppBox.clamped(box, drawing.has(id) ? mostCols : cols));
  const rowH = clamp(aboveZero(design["rowH"]) ?? 64, 16, 400);
  return { zones, zone, tiles, cols, rowH, boxes, drawing, hasSymbols: drawn.size > 0 };
};
