import { shellPage, type FeaturePages } from "@/core/navigation/Page";

export const notificationPages = {
  "/notifications": shellPage(
    async () => (await import("./KestrinNotificationsPage")).KestrinNotificationsPage,
  ),
} satisfies FeaturePages;
