import { isPhone } from "./phone";

/** Pages of the phone's settings: one of its radios, the permissions of this app, and its notifications. */
export type SettingsPage = "Wifi" | "Bluetooth" | "Location" | "ApplicationDetails" | "AppNotification";

/** A page can't open a browser's settings. */
export const openPhoneSettings = async (page: SettingsPage): Promise<void> => {
  if (!isPhone) return;
  const { AndroidSettings, NativeSettings } = await import("capacitor-native-settings");
  await NativeSettings.openAndroid({ option: AndroidSettings[page] });
};
