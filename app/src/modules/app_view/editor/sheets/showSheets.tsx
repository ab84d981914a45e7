import type { ReactNode } from "react";
import { openLayer, type LayerHandle } from "@/config/themes";
import type { AppEditor } from "../state/AppEditor";
import { AppDashboardSheet } from "./dashboard/AppDashboardSheet";
import { AppLibrarySheet } from "./library/AppLibrarySheet";
import { AppTileSheet } from "./tile/AppTileSheet";
import { AppZoneSheet } from "./zone/AppZoneSheet";

// A sheet hides the message with "Undo", which would cover its title and "Done".
const openSheet = <Answer,>(editor: AppEditor, draw: (layer: LayerHandle<Answer>) => ReactNode) => {
  editor.withdrawUndo();
  return openLayer(draw);
};

/** The settings of a tile of the current zone. */
export const showTileSheet = (editor: AppEditor, id: string): void => {
  if (editor.tile(id)) void openSheet(editor, (layer) => <AppTileSheet {...{ layer, editor, id }} />);
};

/** Gives the key of the kind that was picked. */
export const showLibrarySheet = (editor: AppEditor): Promise<string | undefined> =>
  openSheet(editor, (layer: LayerHandle<string>) => <AppLibrarySheet layer={layer} />);

/** The settings of the current zone. */
export const showZoneSheet = (editor: AppEditor): void => {
  if (editor.now.zone) void openSheet(editor, (layer) => <AppZoneSheet layer={layer} editor={editor} />);
};

export const showDashboardSheet = (editor: AppEditor): void =>
  void openSheet(editor, (layer) => <AppDashboardSheet layer={layer} editor={editor} />);
