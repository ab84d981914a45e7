import * as read from "@/utils/read";
import { isControlKind } from "../../../kinds/kindGroups";
import type { AppBox } from "../../../layout/AppBox";
import { setterOf } from "../../../values/codec";
import { objectIn, type Draft } from "../../model/draft";
import type { AppEditor } from "../../state/AppEditor";

/** A tile of the editor's current zone. */
export interface OpenTile {
  readonly editor: AppEditor;
  readonly id: string;
}

/** Undefined removes the key, without creating an object for it. */
export const setInTile = (
  { editor, id }: OpenTile,
  part: "style" | "bind" | "opts",
  key: string,
  value: unknown,
): void =>
  editor.changeTile(id, (tile) => {
    if (value !== undefined || part in tile) objectIn(tile, part)[key] = value;
  });

/** A control's command follows its reading, unless people have given it another one. */
export const putChannel = (tile: Draft, channel: string): void => {
  const bind = objectIn(tile, "bind");
  const { rpc, index } = setterOf(read.text(bind["channel"]) ?? "") ?? {};
  const isOwn = rpc !== undefined && bind["rpc"] === rpc && read.numeric(bind["index"]) === index;
  bind["channel"] = channel;
  if (isControlKind(read.text(tile["type"]) ?? "") && (isOwn || !read.text(bind["rpc"])))
    Object.assign(bind, setterOf(channel) ?? (isOwn && { rpc: undefined, index: undefined }));
};

/** A tile that grows past the end of the grid moves back into it. */
export const withWidth = (box: AppBox, w: number, cols: number): AppBox => ({
  ...box,
  w,
  x: Math.max(0, Math.min(box.x, cols - w)),
});
