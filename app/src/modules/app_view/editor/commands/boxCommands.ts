import type { AppBox } from "../../layout/AppBox";
import { appEnsureLayout, appMakeRoom, appPutBox } from "../../layout/boxes";
import {
  appAlignMany,
  appAlignOne,
  appSpread,
  sameBox,
  type Alignment,
  type Axis,
  type Boxes,
} from "../model/boxOperations";
import { idOf } from "../model/draft";
import { tilesOf } from "../model/zones";
import type { AppEditor } from "../state/AppEditor";

/** Where everything comes to stand when the tiles of `ids` take these boxes. Only a phone has no overlaps. */
const settledBoxes = ({ now }: AppEditor, boxes: Boxes, ids: readonly string[]): Boxes =>
  now.layout === "phone" && ids.length > 0 ? appMakeRoom(boxes, ids, now.drawing) : boxes;

/** Writes the boxes of the current layout as one step. `ids` are the tiles that were moved or sized. */
export const commitBoxes = (editor: AppEditor, boxes: Boxes, ids: readonly string[]): void => {
  const { layout, cols, boxes: before } = editor.now;
  const after = settledBoxes(editor, boxes, ids);
  editor.changeZone((zone) => {
    const tiles = tilesOf(zone);
    appEnsureLayout(tiles, layout, cols);
    for (const tile of tiles) {
      const box = after.get(idOf(tile));
      if (box && !sameBox(box, before.get(idOf(tile)))) appPutBox(tile, layout, box);
    }
  });
};

export const commitBox = (editor: AppEditor, id: string, box: AppBox): void =>
  commitBoxes(editor, new Map(editor.now.boxes).set(id, box), [id]);

/** One tile in its zone, several with each other. */
export const alignChosen = (editor: AppEditor, how: Alignment): void => {
  const { selection, boxes, cols } = editor.now;
  if (selection.length > 1) return commitBoxes(editor, appAlignMany(boxes, selection, how), selection);
  const [id = ""] = selection;
  const box = boxes.get(id);
  if (box) commitBox(editor, id, appAlignOne(box, how, cols));
};

export const spreadChosen = (editor: AppEditor, axis: Axis): void => {
  const { selection, boxes } = editor.now;
  commitBoxes(editor, appSpread(boxes, selection, axis), selection);
};
