import { isObject, type JsonObject } from "@kestrin/client";
import * as read from "@/utils/read";
import { round } from "@/utils/round";
import { AppWidget } from "../design/AppWidget";
import { AppBox } from "./AppBox";
import { appZoneParts } from "./drawing";
import { reflow } from "./phoneFlow";

// These work on the tiles of one zone as they are stored, so that the editor and the page agree on every box.

export type AppEditLayout = "phone" | "tablet" | "desktop";
type Tiles = readonly JsonObject[];

const storedUnder = { phone: "m", tablet: "t" } as const;

const cells = (value: unknown, fallback: number) => round(read.numeric(value) ?? fallback);

export const appDesktopBox = (value: unknown): AppBox => {
  const { x, y, w, h } = read.object(value);
  return { x: cells(x, 0), y: cells(y, 0), w: Math.max(1, cells(w, 1)), h: Math.max(1, cells(h, 1)) };
};

export const appOwnBox = (tile: JsonObject, layout: AppEditLayout): AppBox | undefined => {
  const stored = layout === "desktop" ? tile : tile[storedUnder[layout]];
  return isObject(stored) ? appDesktopBox(stored) : undefined;
};

export const appZoneHas = (tiles: Tiles, layout: AppEditLayout): boolean =>
  layout === "desktop" || tiles.some((tile) => appOwnBox(tile, layout));

const widgetsOf = (tiles: Tiles) => tiles.map((tile) => AppWidget.fromJson(tile));

/** The box of each tile, in the order of the tiles. Works without ids, which may be missing or duplicate. */
export const boxesInOrder = (tiles: Tiles, layout: AppEditLayout, cols: number): AppBox[] => {
  if (layout !== "phone" || appZoneHas(tiles, layout))
    return tiles.map((tile) => appOwnBox(tile, layout) ?? appDesktopBox(tile));
  const widgets = widgetsOf(tiles);
  const flowed = reflow(widgets, cols);
  return widgets.map((widget) => flowed.get(widget) ?? widget);
};

export const appZoneBoxes = (tiles: Tiles, layout: AppEditLayout, cols: number): Map<string, AppBox> =>
  new Map(
    boxesInOrder(tiles, layout, cols).map((box, place) => [read.asText(tiles[place]?.["id"]) ?? "", box]),
  );

export const appDrawingIds = (tiles: Tiles): Set<string> =>
  new Set(appZoneParts({ widgets: widgetsOf(tiles) })?.drawing.map(({ id }) => id));

export const appPutBox = (tile: Record<string, unknown>, layout: AppEditLayout, box: AppBox): void => {
  if (layout === "desktop") Object.assign(tile, AppBox.toJson(box));
  else tile[storedUnder[layout]] = AppBox.toJson(box);
};

/** Gives every tile a box of its own for the layout: the one that it is drawn in. */
export const appEnsureLayout = (
  tiles: readonly Record<string, unknown>[],
  layout: AppEditLayout,
  cols: number,
): void => {
  const boxes = boxesInOrder(tiles, layout, cols);
  tiles.forEach((tile, place) => {
    const box = boxes[place];
    if (box && !appOwnBox(tile, layout)) appPutBox(tile, layout, box);
  });
};

const mostPushes = 500;

/** The moved and the fixed tiles stay; all others are pushed down out of their way, from the top. */
export const appMakeRoom = (
  boxes: ReadonlyMap<string, AppBox>,
  movedIds: Iterable<string>,
  fixedIds: Iterable<string> = [],
): Map<string, AppBox> => {
  const staying = new Set([...movedIds, ...fixedIds]);
  const settled = [...staying].flatMap((id) => boxes.get(id) ?? []);
  const others = [...boxes].filter(([id]) => !staying.has(id));
  const result = new Map(boxes);
  for (const [id, start] of others.toSorted(([, a], [, b]) => a.y - b.y || a.x - b.x)) {
    const box = { ...start };
    for (let push = 0; push < mostPushes; push++) {
      const inTheWay = settled.filter((other) => AppBox.overlaps(other, box));
      if (inTheWay.length === 0) break;
      box.y = Math.max(...inTheWay.map(({ y, h }) => y + h));
    }
    settled.push(box);
    result.set(id, box);
  }
  return result;
};
