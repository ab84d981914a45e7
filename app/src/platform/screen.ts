// Both plugins do the same in a browser, where it can.

export const keepScreenOn = async (on: boolean): Promise<void> => {
  const { KeepAwake } = await import("@capacitor-community/keep-awake");
  await (on ? KeepAwake.keepAwake() : KeepAwake.allowSleep());
};

export const keepLandscape = async (on: boolean): Promise<void> => {
  const { ScreenOrientation } = await import("@capacitor/screen-orientation");
  await (on ? ScreenOrientation.lock({ orientation: "landscape" }) : ScreenOrientation.unlock());
};
