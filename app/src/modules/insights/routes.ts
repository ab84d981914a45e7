// What the brand backend has found out about the devices, and the reports that it mails on a schedule.

import { detailPage, type FeaturePages } from "@/core/navigation/Page";

export const insightsPages = {
  "/insights": detailPage(async () => (await import("./InsightsPage")).InsightsPage),
} satisfies FeaturePages;
