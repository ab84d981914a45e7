import { clamp } from "@/utils/round";
import type { AppDesign } from "../design/AppDesign";
import type { AppWidget } from "../design/AppWidget";
import type { AppZone } from "../design/AppZone";
import { AppBox } from "./AppBox";
import { boxesInOrder, type AppEditLayout } from "./boxes";
import { appZoneParts } from "./drawing";

export const layoutFor = (width: number): AppEditLayout =>
  width < 600 ? "phone" : width < 960 ? "tablet" : "desktop";

/** The screens that the boxes of tablets and desktops are designed for. */
export const referenceWidths = { tablet: 820, desktop: 1180 } as const;

export const mostCols = 96;

export const colsOf = (design: AppDesign, zone: AppZone): number =>
  clamp(Math.trunc(zone.cols ?? design.cols), 1, mostCols);

/** The height of a row in pixels. It grows with the screen, but shrinks only as far as texts still fit. */
export const rowHeightOf = (design: AppDesign, width: number): number => {
  const layout = layoutFor(width);
  const scale = layout === "phone" ? 1 : clamp(width / referenceWidths[layout], 0.85, 1.5);
  return clamp(design.rowH, 16, 400) * scale;
};

export const gridArea = ({ x, y, w, h }: AppBox) => ({
  gridArea: `${y + 1} / ${x + 1} / span ${h} / span ${w}`,
});

export interface PlacedTile {
  readonly widget: AppWidget;
  readonly box: AppBox;
}

export interface PlacedDrawing {
  readonly box: AppBox;
  /** Their own boxes are those of the layout, counted from the drawing's corner. */
  readonly widgets: readonly AppWidget[];
  /** Of the drawing itself, which may have more than the zone. */
  readonly cols: number;
}

export interface Placement {
  /** In the order of drawing. */
  readonly tiles: readonly PlacedTile[];
  readonly drawing: PlacedDrawing | undefined;
  readonly rows: number;
}

const placeDrawing = (parts: readonly PlacedTile[], cols: number): PlacedDrawing => {
  const sound = parts.map(({ widget, box }) => ({ widget, box: AppBox.clamped(box, mostCols) }));
  const bounds = AppBox.around(sound.map(({ box }) => box));
  const widgets = sound.map(({ widget, box: { x, y, w, h } }) =>
    Object.assign({}, widget, { x: x - bounds.x, y: y - bounds.y, w, h, m: undefined }),
  );
  return { box: AppBox.clamped(bounds, cols), widgets, cols: bounds.w };
};

/** Where everything in a zone is on a screen. Invalid boxes are moved to the nearest valid place. */
export const placeZone = (zone: AppZone, layout: AppEditLayout, cols: number): Placement => {
  const boxes = boxesInOrder(
    zone.widgets.map(({ json }) => json),
    layout,
    cols,
  );
  const all = zone.widgets.map((widget, place): PlacedTile => ({ widget, box: boxes[place] ?? widget }));

  const inDrawing = new Set(appZoneParts(zone)?.drawing);
  const parts = all.filter(({ widget }) => inDrawing.has(widget));
  const drawing = parts.length > 0 ? placeDrawing(parts, cols) : undefined;
  const tiles = all
    .filter(({ widget }) => !inDrawing.has(widget))
    .map(({ widget, box }) => ({ widget, box: AppBox.clamped(box, cols) }));
  const rows = Math.max(0, ...[...tiles, ...(drawing ? [drawing] : [])].map(({ box }) => box.y + box.h));
  return { tiles, drawing, rows };
};
