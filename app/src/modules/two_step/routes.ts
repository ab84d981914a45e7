import { detailPage, type FeaturePages } from "@/core/navigation/Page";

export const twoStepPages = {
  "/twoStep": detailPage(async () => (await import("./TwoFactorPage")).TwoFactorPage),
} satisfies FeaturePages;
