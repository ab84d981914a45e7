import { isPhone } from "./phone";

/** The phone's page on the notifications of this app. A browser has none that a page could open. */
export const openNotificationSettings = async (): Promise<void> => {
  if (!isPhone) return;
  const { AndroidSettings, NativeSettings } = await import("capacitor-native-settings");
  await NativeSettings.openAndroid({ option: AndroidSettings.AppNotification });
};

/** The phone's page on this app, with all that it may and may not do. */
export const openAppSettings = async (): Promise<void> => {
  if (!isPhone) return;
  const { AndroidSettings, NativeSettings } = await import("capacitor-native-settings");
  await NativeSettings.openAndroid({ option: AndroidSettings.ApplicationDetails });
};

/** The phone's page on which one of its radios is switched on. */
export const openRadioSettings = async (radio: "Wifi" | "Bluetooth" | "Location"): Promise<void> => {
  if (!isPhone) return;
  const { AndroidSettings, NativeSettings } = await import("capacitor-native-settings");
  await NativeSettings.openAndroid({ option: AndroidSettings[radio] });
};
