import { detailPage, type FeaturePages } from "@/core/navigation/Page";

export const environmentPages = {
  "/environment": detailPage(async () => (await import("./EnvironmentPage")).EnvironmentPage),
} satisfies FeaturePages;
