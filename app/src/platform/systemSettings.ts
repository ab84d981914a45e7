import { isPhone } from "./phone";

/** Pages of the phone's settings: one of its radios, the permissions of this app, and its notifications. */
export type SettingsPage = "Wifi" | "Bluetooth" | "Location" | "ApplicationDetails" | "AppNotification";

/** A browser has none that a page could open. */
export const openPhoneSettings = async (page: SettingsPage): Promise<void> => {
  if (!isPhone) return;
  const { AndroidSettings, NativeSettings } = await import("capacitor-native-settings");
  await NativeSettings.openAndroid({ option: AndroidSettings[page] });
};
