import { isPhone } from "./phone";

/** Keeps the app's content out of the phone's list of open apps. */
export const hidePreview = async (hide: boolean): Promise<void> => {
  if (!isPhone) return;
  const { PrivacyScreen } = await import("@capacitor/privacy-screen");
  await (hide
    ? PrivacyScreen.enable({ android: { preventScreenshots: false, privacyModeOnActivityHidden: "splash" } })
    : PrivacyScreen.disable());
};
