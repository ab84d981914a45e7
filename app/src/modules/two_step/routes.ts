// Two-step sign-in: setting it up, its backup codes, and the page for companies that require it.

import { detailPage, type FeaturePages } from "@/core/navigation/Page";

export const twoStepPages = {
  "/twoStep": detailPage(async () => (await import("./TwoFactorPage")).TwoFactorPage),
} satisfies FeaturePages;
