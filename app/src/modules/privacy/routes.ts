// What the user has agreed to, their requests about personal data, and the page that asks for consent.

import { detailPage, type FeaturePages } from "@/core/navigation/Page";

export const privacyPages = {
  "/privacy": detailPage(async () => (await import("./PrivacyPage")).PrivacyPage),
} satisfies FeaturePages;
