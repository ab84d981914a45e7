// API keys and webhooks, for access to the company's data from outside the app.

import { holdersOf } from "@/core/navigation/access";
import { detailPage, type FeaturePages } from "@/core/navigation/Page";

export const developerPages = {
  "/developer": detailPage(
    async () => (await import("./DeveloperPage")).DeveloperPage,
    holdersOf("module.apikeys", "module.webhooks"),
  ),
} satisfies FeaturePages;
