// The air and light by zone: temperature, humidity, CO₂ and the like, with their limits.

import { detailPage, type FeaturePages } from "@/core/navigation/Page";

export const environmentPages = {
  "/environment": detailPage(async () => (await import("./EnvironmentPage")).EnvironmentPage),
} satisfies FeaturePages;
