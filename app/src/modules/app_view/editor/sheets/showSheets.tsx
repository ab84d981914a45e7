import { openLayer } from "@/config/themes";
import type { AppEditor } from "../state/AppEditor";
import { AppDashboardSheet } from "./dashboard/AppDashboardSheet";
import { AppLibrarySheet } from "./library/AppLibrarySheet";
import { AppTileSheet } from "./tile/AppTileSheet";
import { AppZoneSheet } from "./zone/AppZoneSheet";

/** The settings of a tile of the current zone. */
export const showTileSheet = (editor: AppEditor, id: string): void => {
  if (editor.tile(id)) void openLayer((layer) => <AppTileSheet {...{ layer, editor, id }} />);
};

/** Gives the key of the kind that was picked. */
export const showLibrarySheet = (): Promise<string | undefined> =>
  openLayer<string>((layer) => <AppLibrarySheet layer={layer} />);

/** The settings of the current zone. */
export const showZoneSheet = (editor: AppEditor): void => {
  if (editor.now.zone) void openLayer((layer) => <AppZoneSheet layer={layer} editor={editor} />);
};

export const showDashboardSheet = (editor: AppEditor): void =>
  void openLayer((layer) => <AppDashboardSheet layer={layer} editor={editor} />);
