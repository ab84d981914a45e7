/*
 * Settles what a tap on a tile does and which tiles go together. Both rest on the editor's current
 * drawing, whose tiles are chosen as one group.
 */
import { tick } from "@/platform/haptics";
import { appLocked } from "../model/tileOperations";
import { showTileSheet } from "../sheets/showSheets";
import type { AppEditor } from "../state/AppEditor";

/** The tiles that are selected and moved together with this one. */
export const groupOfTile = ({ now }: AppEditor, id: string): string[] =>
  now.drawing.has(id) ? [...now.drawing] : [id];

export const isMovable = (editor: AppEditor, id: string): boolean =>
  editor.may("rearrange") && editor.tile(id) !== undefined && !appLocked(editor.tile(id));

/** The first tap chooses, the second opens the settings. */
export const tapTile = (editor: AppEditor, id: string): void => {
  const { selection, isChoosingSeveral } = editor.now;
  const group = groupOfTile(editor, id);
  const others = selection.filter((one) => !group.includes(one));
  const isChosen = group.every((one) => selection.includes(one));
  if (!isChoosingSeveral && isChosen && others.length === 0) return showTileSheet(editor, id);
  tick();
  // While choosing several, a tap toggles the whole group and keeps the others: with a and b
  // selected, tapping b leaves a. Otherwise the group replaces the selection.
  editor.set({ selection: isChoosingSeveral ? [...others, ...(isChosen ? [] : group)] : group });
};
