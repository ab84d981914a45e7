import type { JsonObject } from "@kestrin/client";
import * as read from "@/utils/read";
import type { AppBox } from "../../layout/AppBox";
import { appDesktopBox, appOwnBox, appPutBox, appZoneBoxes, appZoneHas } from "../../layout/boxes";
import { appFlowPhone, flowItemOf } from "../../layout/phoneFlow";
import { appBottomOf } from "./boxOperations";
import { appCopyMap, appNewId, idOf, objectIn, type Draft } from "./draft";

export type LayerMove = "front" | "forward" | "backward" | "back";

/** A locked tile can't be moved, sized or removed. */
export const appLocked = (tile: JsonObject | undefined): boolean =>
  read.object(tile?.["opts"])["locked"] === true;

/** Later tiles of a zone's list are drawn over earlier ones. */
export const appLayer = (list: unknown[], id: string, how: LayerMove): void => {
  const from = list.findIndex((tile) => idOf(tile) === id);
  if (from < 0) return;
  const to = { front: list.length, forward: from + 1, backward: Math.max(0, from - 1), back: 0 }[how];
  list.splice(to, 0, ...list.splice(from, 1));
};

/** A copy with an id of its own, right below the tile. */
export const appDuplicate = (tile: JsonObject): Draft => {
  const copy = { ...appCopyMap(tile), id: appNewId() };
  for (const layout of ["phone", "tablet", "desktop"] as const) {
    const box = appOwnBox(copy, layout);
    if (box) appPutBox(copy, layout, { ...box, y: box.y + box.h });
  }
  return copy;
};

/** Gives a tile that isn't among `tiles` yet a place below them, in each layout that their zone has. */
export const appPlaceAtBottom = (
  tile: Draft,
  tiles: readonly JsonObject[],
  cols: number,
  { w, h }: Pick<AppBox, "w" | "h"> = appDesktopBox(tile),
): void => {
  const asDesigned = { w: Math.min(cols, w), h };
  const [onPhone = asDesigned] = appFlowPhone(
    [flowItemOf({ type: read.text(tile["type"]) ?? "", w, h })],
    cols,
  );
  delete tile["m"];
  delete tile["t"];
  for (const layout of ["desktop", "phone", "tablet"] as const) {
    if (!appZoneHas(tiles, layout)) continue;
    const y = appBottomOf(appZoneBoxes(tiles, layout, cols));
    appPutBox(tile, layout, { ...(layout === "phone" ? onPhone : asDesigned), x: 0, y });
  }
};

const lookKeys = [
  "bg",
  "fill",
  "radius",
  "shadow",
  "opacity",
  "rotate",
  "borderColor",
  "borderWidth",
  "borderStyle",
  "pulse",
  "anim",
  "naked",
  "rules",
];

/** How a tile looks, apart from what it shows: its colour as "_color", and the options of its frame. */
export const appLookOf = (tile: JsonObject): JsonObject => {
  const opts = read.object(tile["opts"]);
  const held = lookKeys.filter((key) => opts[key] != null).map((key) => [key, opts[key]] as const);
  return appCopyMap({ _color: read.object(tile["style"])["color"] ?? null, ...Object.fromEntries(held) });
};

/** Options that the look doesn't have are removed from the tile. */
export const appPutLook = (tile: Draft, look: JsonObject): void => {
  const { _color: color, ...options } = appCopyMap(look);
  const [opts, style] = [objectIn(tile, "opts"), objectIn(tile, "style")];
  for (const key of lookKeys) delete opts[key];
  Object.assign(opts, options);
  if (color == null) delete style["color"];
  else style["color"] = color;
};
