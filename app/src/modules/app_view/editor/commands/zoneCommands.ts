/*
 * Adds, moves, duplicates and removes zones, each as one change of the draft. `zoneIndex` counts
 * only real zones, while splicing needs positions in the raw list, so each command finds those
 * with `indexOf`. The commands that add or remove a zone also clear the selection.
 */
import { S } from "@/generated/S";
import { appCopyMap, appNewId } from "../model/draft";
import { nameOf, tilesOf, zoneListIn, zonesOf } from "../model/zones";
import type { AppEditor } from "../state/AppEditor";

export const newZone = (name: string) => ({ id: appNewId("z"), name, type: "room", widgets: [] });

export const addZone = (editor: AppEditor, name: string): void =>
  editor.change((work) => {
    zoneListIn(work.design).push(newZone(name));
    work.zoneIndex = zonesOf(work.design).length - 1;
    work.selection = [];
  });

// These act on the current zone. The list may have entries that aren't zones, so an index in it isn't a zone's
// number.

export const moveZone = (editor: AppEditor, delta: number): void =>
  editor.changeZone((zone, work) => {
    const [list, neighbour] = [zoneListIn(work.design), zonesOf(work.design)[work.zoneIndex + delta]];
    if (!neighbour) return;
    // Taken before the zone is removed, so it lands past the neighbour going forward and ahead of
    // it going back: from 2 past one at 4, it ends at 4.
    const to = list.indexOf(neighbour);
    list.splice(list.indexOf(zone), 1);
    list.splice(to, 0, zone);
    work.zoneIndex += delta;
  });

export const duplicateZone = (editor: AppEditor): void =>
  editor.changeZone((zone, work) => {
    const copy = { ...appCopyMap(zone), id: appNewId("z"), name: S.edZoneCopy(nameOf(zone)) };
    for (const tile of tilesOf(copy)) tile["id"] = appNewId();
    const list = zoneListIn(work.design);
    list.splice(list.indexOf(zone) + 1, 0, copy);
    work.zoneIndex += 1;
    work.selection = [];
  });

export const removeZone = (editor: AppEditor): void =>
  editor.changeZone((zone, work) => {
    const list = zoneListIn(work.design);
    list.splice(list.indexOf(zone), 1);
    work.zoneIndex -= 1;
    work.selection = [];
  });
