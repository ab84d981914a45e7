import { detailPage, type FeaturePages } from "@/core/navigation/Page";

export const productionPages = {
  "/production": detailPage(async () => (await import("./ProductionPage")).ProductionPage),
} satisfies FeaturePages;
