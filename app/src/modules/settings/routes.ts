// Settings of this phone and of a wall display, how notifications are delivered, and the page about the app. The user's
// own data is in `profile`.

import { detailPage, type FeaturePages } from "@/core/navigation/Page";

export const settingsPages = {
  "/about": detailPage(async () => (await import("./about/AboutPage")).AboutPage),
  "/notificationDelivery": detailPage(
    async () =>
      (await import("./delivery/NotificationDeliverySettingsPage")).NotificationDeliverySettingsPage,
  ),
  "/settings/appLock": detailPage(async () => (await import("./AppLockSettingsPage")).AppLockSettingsPage),
  "/settings/doNotDisturb": detailPage(async () => (await import("./DndSettingsPage")).DndSettingsPage),
  "/settings/wallDisplay": detailPage(
    async () => (await import("./wall/WallDisplaySettingsPage")).WallDisplaySettingsPage,
  ),
} satisfies FeaturePages;
