import { AppBox } from "../../layout/AppBox";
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

/** All boxes once the tiles of `ids` have these boxes. Only the phone's layout prevents overlaps. */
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

/** The selection in pieces that keep their shape: single tiles, but on a phone a drawing is one piece. */
export const chosenPieces = ({ now: { selection, drawing } }: AppEditor): string[][] => {
  const drawn = selection.filter((id) => drawing.has(id));
  const others = selection.filter((id) => !drawing.has(id)).map((id) => [id]);
  return drawn.length > 0 ? [drawn, ...others] : others;
};

/** Applies `arrange` to the box around each piece, which is keyed by the id of its first tile. */
const arrangeChosen = (editor: AppEditor, arrange: (pieces: Boxes) => Boxes) => {
  const { boxes, selection } = editor.now;
  const pieces = chosenPieces(editor).map((ids) => {
    const tiles = ids.flatMap((id) => {
      const box = boxes.get(id);
      return box ? [{ id, box }] : [];
    });
    return { key: ids[0] ?? "", tiles, bounds: AppBox.around(tiles.map(({ box }) => box)) };
  });
  const arranged = arrange(new Map(pieces.map(({ key, bounds }) => [key, bounds])));
  const after = new Map(boxes);
  for (const { key, tiles, bounds } of pieces) {
    const to = arranged.get(key) ?? bounds;
    for (const { id, box } of tiles)
      after.set(
        id,
        tiles.length === 1 ? to : { ...box, x: box.x + to.x - bounds.x, y: box.y + to.y - bounds.y },
      );
  }
  commitBoxes(editor, after, selection);
};

/** One piece in its zone, several with each other. */
export const alignChosen = (editor: AppEditor, how: Alignment): void => {
  if (editor.now.selection.length === 0) return;
  arrangeChosen(editor, (pieces) =>
    pieces.size > 1
      ? appAlignMany(pieces, pieces.keys(), how)
      : new Map([...pieces].map(([key, box]) => [key, appAlignOne(box, how, editor.now.cols)])),
  );
};

export const spreadChosen = (editor: AppEditor, axis: Axis): void =>
  arrangeChosen(editor, (pieces) => appSpread(pieces, pieces.keys(), axis));
