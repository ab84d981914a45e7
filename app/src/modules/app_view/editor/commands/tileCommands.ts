/*
 * Adds, copies, removes, locks, layers and moves tiles, mostly those selected. Commands read
 * `editor.now` first and then write to the draft inside `change`, `changeZone` or `changeTiles`,
 * which also carries the selection, so that one undo covers both. New tiles and tiles from another
 * zone go through `append`, which finds them a place at the bottom.
 */
import { ksSnackDone, showSnack } from "@/config/themes";
import { S } from "@/generated/S";
import { AppKind } from "../../kinds/AppKind";
import { appKindName } from "../../kinds/kindNames";
import type { AppBox } from "../../layout/AppBox";
import { appDrawingIds, appMakeRoom, appPutBox, appZoneBoxes, appZoneHas } from "../../layout/boxes";
import { appCopyMap, appNewId, idOf, listIn, objectIn, type Draft } from "../model/draft";
import {
  appDuplicate,
  appLayer,
  appLocked,
  appLookOf,
  appPlaceAtBottom,
  appPutLook,
  type LayerMove,
} from "../model/tileOperations";
import { nameOf, tilesOf, zoneListIn, zonesOf } from "../model/zones";
import type { AppEditor } from "../state/AppEditor";
import { colsIn } from "../state/currentZone";
import { newZone } from "./zoneCommands";

const append = (design: Draft, zone: Draft, tile: Draft, size?: Pick<AppBox, "w" | "h">) => {
  // Placed before it joins the list, so that it isn't stacked below itself.
  appPlaceAtBottom(tile, tilesOf(zone), colsIn(design, zone), size);
  listIn(zone, "widgets").push(tile);
};

/**
 * Goes by id and leaves the other entries in their order.
 */
const takeOut = (zone: Draft, ids: readonly string[]) => {
  zone["widgets"] = listIn(zone, "widgets").filter((tile) => !ids.includes(idOf(tile)));
};

/** Adds a tile below all others, selects it and scrolls to it. A design without zones gets its first. */
const bringIn = (editor: AppEditor, tile: Draft, size?: Pick<AppBox, "w" | "h">) => {
  const id = idOf(tile);
  editor.change((work) => {
    // The spare zone is made each time but joins the design only if there is none. The tile then
    // has somewhere to go in the same step.
    const [{ design }, first] = [work, newZone(S.edZoneNumbered(1))];
    if (zonesOf(design).length === 0) zoneListIn(design).push(first);
    append(design, zonesOf(design)[work.zoneIndex] ?? first, tile, size);
    work.selection = [id];
  });
  // Only after the change, when the tile exists and can be scrolled to.
  editor.set({ revealed: { id } });
  return id;
};

/** Gives the id of the new tile. */
export const addTile = (editor: AppEditor, kind: string): string => {
  // Has no x or y yet, as `append` sets its place.
  const tile = { id: appNewId(), type: kind, bind: {}, style: { label: appKindName(kind) }, opts: {} };
  editor.set({ isChoosingSeveral: false });
  return bringIn(editor, tile, AppKind.get(kind) ?? { w: 3, h: 2 });
};

export const pasteTile = (editor: AppEditor): void => {
  const { copiedTile } = editor.now;
  // The copied tile stays available, and each paste takes a new id.
  if (copiedTile) bringIn(editor, { ...appCopyMap(copiedTile), id: appNewId() });
};

/** Except locked tiles. */
export const removeTiles = (editor: AppEditor, ids: readonly string[]): void => {
  // Ids without a tile drop out here too. If nothing is left, the editor isn't changed.
  const going = ids.filter((id) => editor.tile(id) && !appLocked(editor.tile(id)));
  if (going.length === 0) return void showSnack(S.edLocked);
  editor.changeZone((zone, work) => {
    takeOut(zone, going);
    work.selection = work.selection.filter((id) => !going.includes(id));
  });
  // Has to follow the removal, since the next change withdraws the offer.
  editor.offerUndo(S.edRemoved);
};

export const duplicateChosen = (editor: AppEditor): void => {
  const { layout, cols } = editor.now;
  const copies = editor.chosen.map(appDuplicate);
  if (copies.length === 0) return;
  editor.changeZone((zone, work) => {
    listIn(zone, "widgets").push(...copies);
    // Set before making room, because these are the tiles that keep their place while others are
    // pushed down.
    work.selection = copies.map(idOf);
    const tiles = tilesOf(zone);
    // The copies are in the list by now, so this return skips only the making of room. That is
    // needed just where a phone layout is stored.
    if (layout !== "phone" || !appZoneHas(tiles, layout)) return;
    const boxes = appMakeRoom(appZoneBoxes(tiles, layout, cols), work.selection, appDrawingIds(tiles));
    for (const tile of tiles) {
      const box = boxes.get(idOf(tile));
      if (box) appPutBox(tile, layout, box);
    }
  });
};

export const lockChosen = (editor: AppEditor, locked: boolean): void =>
  editor.changeTiles(editor.now.selection, (tile) => {
    // Undefined and not false, so that an unlocked tile is stored like one that was never locked.
    objectIn(tile, "opts")["locked"] = locked || undefined;
  });

export const copyChosen = (editor: AppEditor): void => {
  // Of several selected tiles only the first is copied.
  const [copiedTile] = editor.chosen;
  if (!copiedTile) return;
  editor.set({ copiedTile });
  ksSnackDone(S.edCopied);
};

export const copyLook = (editor: AppEditor): void => {
  const [tile] = editor.chosen;
  if (!tile) return;
  editor.set({ copiedLook: appLookOf(tile) });
  ksSnackDone(S.edLookCopied);
};

export const pasteLook = (editor: AppEditor): void => {
  const { copiedLook, selection } = editor.now;
  if (copiedLook && selection.length > 0)
    editor.changeTiles(selection, (tile) => appPutLook(tile, copiedLook));
};

export const layerChosen = (editor: AppEditor, how: LayerMove): void => {
  // Layers are the order of the zone's widget list, and only the first selected tile moves in it.
  const [id] = editor.now.selection;
  if (id !== undefined) editor.changeZone((zone) => appLayer(listIn(zone, "widgets"), id, how));
};

/** Stacks them at the bottom of that zone. The current zone stays in view. */
export const moveChosenToZone = (editor: AppEditor, index: number): void => {
  const { zones, zoneIndex, selection } = editor.now;
  const moving = editor.chosen.map(appCopyMap);
  if (index === zoneIndex || moving.length === 0) return;
  editor.changeZone((zone, work) => {
    const target = zonesOf(work.design)[index];
    // Leaves before anything is taken out, or the tiles would be lost.
    if (!target) return;
    takeOut(zone, selection);
    for (const tile of moving) {
      // Checked anew for each tile, so those that have just arrived count too. A tile keeps its id
      // unless it is taken there.
      if (tilesOf(target).some((other) => idOf(other) === idOf(tile))) tile["id"] = appNewId();
      append(work.design, target, tile);
    }
    work.selection = [];
  });
  showSnack(S.edMovedTo(nameOf(zones[index])));
};
