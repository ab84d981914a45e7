/*
 * Decides which buttons the editor's toolbar shows. With nothing chosen they serve the zone and
 * the dashboard, otherwise the chosen tiles. Each candidate is a tool or `false`, depending on the
 * user's rights and the editor's state, and `toolsOf` drops the `false` ones at the end. A list
 * holds for the moment it was built, so it must be built again after a change of state, which the
 * toolbar does by subscribing to the editor.
 */
import AddIcon from "~icons/material-symbols/add-rounded";
import AlignIcon from "~icons/material-symbols/align-horizontal-left-rounded";
import DoneIcon from "~icons/material-symbols/check-rounded";
import PasteIcon from "~icons/material-symbols/content-paste-rounded";
import DuplicateIcon from "~icons/material-symbols/copy-all-outline-rounded";
import ZoneIcon from "~icons/material-symbols/dashboard-outline-rounded";
import RemoveIcon from "~icons/material-symbols/delete-outline-rounded";
import UnlockIcon from "~icons/material-symbols/lock-open-outline-rounded";
import LockIcon from "~icons/material-symbols/lock-outline";
import MoreIcon from "~icons/material-symbols/more-horiz";
import SeveralIcon from "~icons/material-symbols/select-all-rounded";
import SettingsIcon from "~icons/material-symbols/settings-rounded";
import DashboardIcon from "~icons/material-symbols/tune-rounded";
import type { Icon, MenuItem } from "@/config/themes";
import { S } from "@/generated/S";
import { addTile, duplicateChosen, lockChosen, pasteTile, removeTiles } from "../commands/tileCommands";
import { appLocked } from "../model/tileOperations";
import { showDashboardSheet, showLibrarySheet, showTileSheet, showZoneSheet } from "../sheets/showSheets";
import type { AppEditor } from "../state/AppEditor";
import { alignMenu, moreMenu } from "./menus";

export interface Tool {
  readonly icon: Icon;
  /**
   * Also the button's React key in the toolbar, so no two tools that are shown together may share
   * a label.
   */
  readonly label: string;
  /** What a tap runs, or the menu that it opens. */
  readonly does: (() => unknown) | readonly MenuItem[];
  /**
   * Picks the colour of the button. Without it, no inline colour is set.
   */
  readonly look?: "primary" | "danger" | undefined;
}

const tool = (icon: Icon, label: string, does: Tool["does"], look?: Tool["look"]): Tool => ({
  icon,
  label,
  does,
  look,
});

/**
 * If the library gives no kind, nothing is added. Otherwise `addTile` runs first, being an
 * argument, and the settings open on what it returns.
 */
const addFromLibrary = async (editor: AppEditor) => {
  const kind = await showLibrarySheet(editor);
  if (kind !== undefined) showTileSheet(editor, addTile(editor, kind));
};

const forZone = (editor: AppEditor) => {
  const { may } = editor;
  const { zone, copiedTile, isChoosingSeveral } = editor.now;
  // Flips the value that was read when the list was built. Running the same tool twice therefore
  // sets the same value twice, and only a rebuilt list flips it back.
  const flipSeveral = () => editor.set({ isChoosingSeveral: !isChoosingSeveral });
  return [
    may("addWidgets") && tool(AddIcon, S.edAdd, () => addFromLibrary(editor), "primary"),
    may("addWidgets") && copiedTile !== undefined && tool(PasteIcon, S.edPaste, () => pasteTile(editor)),
    may("rearrange") &&
      (isChoosingSeveral
        ? tool(DoneIcon, S.edSelectDone, flipSeveral)
        : tool(SeveralIcon, S.edSelectSeveral, flipSeveral)),
    may("edit") && zone !== undefined && tool(ZoneIcon, S.edZone, () => showZoneSheet(editor)),
    may("edit") && tool(DashboardIcon, S.edDashSettings, () => showDashboardSheet(editor)),
  ];
};

/**
 * With all rights, one unlocked tile gives six tools. If that tile is locked, align and remove are
 * left out and unlock replaces lock, which leaves four. Both menus are built along with the list,
 * not when they are opened.
 */
const forChosen = (editor: AppEditor) => {
  const { may } = editor;
  const { selection } = editor.now;
  // Used only where exactly one tile is chosen, so the fallback never reaches a sheet.
  const [first = ""] = selection;
  // A single unlocked tile among the chosen makes this false, and the toolbar then offers to lock,
  // not to unlock.
  const allLocked = editor.chosen.every(appLocked);
  return [
    selection.length === 1 && tool(SettingsIcon, S.edSettings, () => showTileSheet(editor, first), "primary"),
    may("addWidgets") && tool(DuplicateIcon, S.edDuplicate, () => duplicateChosen(editor)),
    may("rearrange") && !allLocked && tool(AlignIcon, S.edAlign, alignMenu(editor)),
    may("rearrange") &&
      (allLocked
        ? tool(UnlockIcon, S.edUnlock, () => lockChosen(editor, false))
        : tool(LockIcon, S.edLock, () => lockChosen(editor, true))),
    may("deleteWidgets") &&
      !allLocked &&
      tool(RemoveIcon, S.edRemove, () => removeTiles(editor, selection), "danger"),
    tool(MoreIcon, S.edMoreTools, moreMenu(editor)),
  ];
};

/** What can be done now. What can't is left out, never shown disabled. */
export const toolsOf = (editor: AppEditor): Tool[] =>
  (editor.now.selection.length === 0 ? forZone(editor) : forChosen(editor)).filter((one) => one !== false);
