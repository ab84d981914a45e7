import { appWindow } from "./appWindow";
import { isPhone } from "./phone";

/** Keeps the app's content out of the phone's list of open apps. */
export const hidePreview = async (hide: boolean): Promise<void> => {
  if (isPhone) await appWindow.hidePreview({ on: hide });
};
