import { appWindow } from "./appWindow";
import { isPhone } from "./phone";

// Both plugins do the same in a browser, where it can.

const keepers = new Set<unknown>();

/** The screen may sleep again once no `keeper` wants it on. */
export const keepScreenOn = async (on: boolean, keeper: unknown = "the app"): Promise<void> => {
  if (on) keepers.add(keeper);
  else keepers.delete(keeper);
  const { KeepAwake } = await import("@capacitor-community/keep-awake");
  await (keepers.size > 0 ? KeepAwake.keepAwake() : KeepAwake.allowSleep());
};

let isLandscape = false;

export const keepLandscape = async (on: boolean): Promise<void> => {
  isLandscape = on;
  // The plugin (8.0.2) would only permit one of the two directions, and the tablet may hang the other way round.
  if (isPhone) return appWindow.keepLandscape({ on });
  const { ScreenOrientation } = await import("@capacitor/screen-orientation");
  await (on ? ScreenOrientation.lock({ orientation: "landscape" }) : ScreenOrientation.unlock());
};

/** Used while a page can't work in landscape. Desktop browsers refuse, because they don't rotate. */
export const keepUpright = async (on: boolean): Promise<void> => {
  if (!on && isLandscape) return keepLandscape(true);
  const { ScreenOrientation } = await import("@capacitor/screen-orientation");
  const turning = on
    ? ScreenOrientation.lock({ orientation: "portrait-primary" })
    : ScreenOrientation.unlock();
  await turning.catch(() => undefined);
};
