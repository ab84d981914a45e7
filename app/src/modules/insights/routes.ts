import { detailPage, type FeaturePages } from "@/core/navigation/Page";

export const insightsPages = {
  "/insights": detailPage(async () => (await import("./InsightsPage")).InsightsPage),
} satisfies FeaturePages;
