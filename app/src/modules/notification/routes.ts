// The inbox of messages that the platform has sent to the user. Alarms themselves are in `alarm`, and the feed of what
// has happened is in `activity`.

import { shellPage, type FeaturePages } from "@/core/navigation/Page";

export const notificationPages = {
  "/notifications": shellPage(
    async () => (await import("./KestrinNotificationsPage")).KestrinNotificationsPage,
  ),
} satisfies FeaturePages;
