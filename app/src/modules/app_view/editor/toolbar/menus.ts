/*
 * Builds the two menus that open from the toolbar while tiles are chosen: one for aligning, and
 * one for copying, spreading, layering and moving to another zone. Both are put together anew from
 * `editor.now` each time they are asked for, and entries that don't apply are left out. Choosing
 * an entry hands the editor to a command; only the last entry of the second menu sets the editor's
 * state directly.
 */
import CentreIcon from "~icons/material-symbols/align-horizontal-center-rounded";
import LeftIcon from "~icons/material-symbols/align-horizontal-left-rounded";
import RightIcon from "~icons/material-symbols/align-horizontal-right-rounded";
import BottomIcon from "~icons/material-symbols/align-vertical-bottom-rounded";
import MiddleIcon from "~icons/material-symbols/align-vertical-center-rounded";
import TopIcon from "~icons/material-symbols/align-vertical-top-rounded";
import BackwardIcon from "~icons/material-symbols/arrow-downward-rounded";
import ForwardIcon from "~icons/material-symbols/arrow-upward-rounded";
import DoneIcon from "~icons/material-symbols/check-rounded";
import CopyIcon from "~icons/material-symbols/content-copy-outline-rounded";
import MoveIcon from "~icons/material-symbols/drive-file-move-outline-rounded";
import BackIcon from "~icons/material-symbols/flip-to-back-rounded";
import FrontIcon from "~icons/material-symbols/flip-to-front-rounded";
import PasteLookIcon from "~icons/material-symbols/format-paint-outline-rounded";
import AcrossIcon from "~icons/material-symbols/horizontal-distribute-rounded";
import LookIcon from "~icons/material-symbols/palette-outline";
import DownIcon from "~icons/material-symbols/vertical-distribute-rounded";
import FullIcon from "~icons/material-symbols/width-rounded";
import type { Icon, MenuItem } from "@/config/themes";
import { S } from "@/generated/S";
import { isMirrored } from "../canvas/geometry";
import { alignChosen, chosenPieces, spreadChosen } from "../commands/boxCommands";
import { copyChosen, copyLook, layerChosen, moveChosenToZone, pasteLook } from "../commands/tileCommands";
import type { Alignment } from "../model/boxOperations";
import { appLocked } from "../model/tileOperations";
import { nameOf } from "../model/zones";
import type { AppEditor } from "../state/AppEditor";

const entry = (icon: Icon, label: string, onSelect: () => void): MenuItem => ({ icon, label, onSelect });

/**
 * The entries are built before the condition is looked at, so building one must do nothing beyond
 * making a closure. An unmet condition gives an empty list, whose spread leaves no gap: `[a,
 * ...when(false, b), c]` is `[a, c]`.
 */
const when = (isOffered: boolean, ...entries: MenuItem[]) => (isOffered ? entries : []);

/**
 * Checks no right itself. The caller offers this menu only with the right to rearrange, and only
 * while some chosen tile isn't locked.
 */
export const alignMenu = (editor: AppEditor): MenuItem[] => {
  // Counts pieces, while the entry for full width goes by the number of chosen ids, so the two
  // conditions needn't be each other's opposite.
  const isSeveral = chosenPieces(editor).length > 1;
  // Whether the view is mirrored is asked at the tap, not when the menu is built. Mirrored, the
  // entry for left passes "right" to the command and the one for right passes "left".
  const toSide = (side: Alignment, mirrored: Alignment) => () =>
    alignChosen(editor, isMirrored(editor.now) ? mirrored : side);
  return [
    entry(LeftIcon, S.edAlignLeft, toSide("left", "right")),
    entry(CentreIcon, S.edAlignCentre, () => alignChosen(editor, "centre")),
    entry(RightIcon, S.edAlignRight, toSide("right", "left")),
    ...when(
      editor.now.selection.length === 1,
      entry(FullIcon, S.edFull, () => alignChosen(editor, "full")),
    ),
    entry(TopIcon, S.edAlignTop, () => alignChosen(editor, "top")),
    ...when(
      isSeveral,
      entry(MiddleIcon, S.edAlignMiddle, () => alignChosen(editor, "middle")),
      entry(BottomIcon, S.edAlignBottom, () => alignChosen(editor, "bottom")),
    ),
  ];
};

/**
 * The zones are walked without filtering them first, so that `index` stays the position in the
 * whole list: with three zones and `zoneIndex` 1, the entries pass 0 and 2. The last entry has no
 * condition, so the menu is never empty. It goes through `set`, which records no undo step.
 */
export const moreMenu = (editor: AppEditor): MenuItem[] => {
  const { selection, copiedLook, zones, zoneIndex } = editor.now;
  const [isOne, mayArrange] = [selection.length === 1, editor.may("rearrange")];
  return [
    ...when(
      isOne,
      entry(CopyIcon, S.edCopy, () => copyChosen(editor)),
      entry(LookIcon, S.edCopyLook, () => copyLook(editor)),
    ),
    ...when(
      copiedLook !== undefined && editor.may("edit"),
      entry(PasteLookIcon, S.edPasteLook, () => pasteLook(editor)),
    ),
    ...when(
      mayArrange && chosenPieces(editor).length > 2 && !editor.chosen.every(appLocked),
      entry(AcrossIcon, S.edSpreadAcross, () => spreadChosen(editor, "across")),
      entry(DownIcon, S.edSpreadDown, () => spreadChosen(editor, "down")),
    ),
    ...when(
      mayArrange && isOne,
      entry(FrontIcon, S.edToFront, () => layerChosen(editor, "front")),
      entry(ForwardIcon, S.edForward, () => layerChosen(editor, "forward")),
      entry(BackwardIcon, S.edBackward, () => layerChosen(editor, "backward")),
      entry(BackIcon, S.edToBack, () => layerChosen(editor, "back")),
    ),
    ...zones.flatMap((zone, index) =>
      when(
        mayArrange && index !== zoneIndex,
        entry(MoveIcon, `${S.edMoveToZone}: ${nameOf(zone)}`, () => moveChosenToZone(editor, index)),
      ),
    ),
    entry(DoneIcon, S.edSelectDone, () => editor.set({ selection: [], isChoosingSeveral: false })),
  ];
};
