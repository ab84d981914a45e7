import { detailPage, type FeaturePages } from "@/core/navigation/Page";

export const appViewPages = {
  "/appView/:id": detailPage(async () => (await import("./page/AppViewPage")).AppViewPage),
} satisfies FeaturePages;
