/*
 * Arranges a zone for a phone out of its desktop boxes. The tiles are put in reading order, a
 * plant drawing joins that line as one full-width item, and the items are filled into lines of
 * halves and wholes. The drawing's tiles then get their places relative to its corner.
 */
import type { AppWidget } from "../design/AppWidget";
import { AppBox } from "./AppBox";
import { appZoneParts, readingOrder } from "./drawing";

export interface FlowItem {
  readonly full: boolean;
  readonly rows: number;
}

const fullWidthKinds = new Set([
  "scene3d",
  "log",
  "jsonview",
  "console",
  "camera",
  "statetimeline",
  "statushistory",
  "heatmap",
  "alarms",
]);

export const flowItemOf = ({ type, w, h }: Pick<AppWidget, "type" | "w" | "h">): FlowItem => ({
  full: w >= 7 || fullWidthKinds.has(type),
  rows: Math.max(h, 2),
});

/** Fills line after line, each with two halves or one whole. */
export const appFlowPhone = (items: readonly FlowItem[], cols: number): AppBox[] => {
  let [x, y, lineHeight] = [0, 0, 0];
  return items.map(({ full, rows }) => {
    const w = full ? cols : Math.max(1, Math.trunc(cols / 2));
    // With 12 columns, a half at x 6 ends at 12 and still fits; the next one wraps to below the
    // highest item of the line.
    if (x + w > cols) [x, y, lineHeight] = [0, y + lineHeight, 0];
    const box = { x, y, w, h: rows };
    [x, lineHeight] = [x + w, Math.max(lineHeight, rows)];
    return box;
  });
};

/** The desktop's arrangement, rearranged for a phone, in reading order. */
export const reflow = (widgets: readonly AppWidget[], cols: number): Map<AppWidget, AppBox> => {
  const { drawing = [], rest = widgets } = appZoneParts({ widgets }) ?? {};
  const line: (AppWidget | "drawing")[] = readingOrder(rest);
  const bounds = AppBox.around(drawing);
  if (drawing.length > 0) {
    const isLater = ({ x, y }: AppBox) => y > bounds.y || (y === bounds.y && x > bounds.x);
    const place = line.findIndex((item) => item !== "drawing" && isLater(item));
    // If no tile comes later than the drawing, it goes last.
    line.splice(place < 0 ? line.length : place, 0, "drawing");
  }

  const items = line.map((item) => (item === "drawing" ? { full: true, rows: bounds.h } : flowItemOf(item)));
  // A drawing 6 wide on 12 columns starts at 3; one that is wider than the zone starts at 0 and
  // runs past its edge.
  const left = Math.max(0, Math.floor((cols - bounds.w) / 2));
  const boxes = new Map<AppWidget, AppBox>();
  appFlowPhone(items, cols).forEach((box, place) => {
    const item = line[place];
    if (typeof item === "object") return void boxes.set(item, box);
    for (const tile of drawing)
      boxes.set(tile, { x: left + tile.x - bounds.x, y: box.y + tile.y - bounds.y, w: tile.w, h: tile.h });
  });
  return boxes;
};
