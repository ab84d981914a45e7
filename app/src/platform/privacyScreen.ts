import { appWindow } from "./appWindow";
import { isPhone } from "./phone";

/** Hides the app's content in the phone's list of open apps. */
export const hidePreview = async (hide: boolean): Promise<void> => {
  if (isPhone) await appWindow.hidePreview({ on: hide });
};
