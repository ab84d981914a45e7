import { detailPage, type FeaturePages } from "@/core/navigation/Page";

export const privacyPages = {
  "/privacy": detailPage(async () => (await import("./PrivacyPage")).PrivacyPage),
} satisfies FeaturePages;
