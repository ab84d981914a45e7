import type { AppEditor } from "../state/AppEditor";

/** The settings of a tile of the current zone. */
export const showTileSheet = (_editor: AppEditor, _tileId: string): void => undefined;

/** Gives the key of the kind that was picked. */
export const showLibrarySheet = (): Promise<string | undefined> => Promise.resolve(undefined);

/** The settings of the current zone. */
export const showZoneSheet = (_editor: AppEditor): void => undefined;

export const showDashboardSheet = (_editor: AppEditor): void => undefined;
