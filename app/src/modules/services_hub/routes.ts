// The pages that list the brand's services and lead to them. The navigation bar and the More page are in `shell`.

import { detailPage, shellPage, type FeaturePages } from "@/core/navigation/Page";

export const hubPages = {
  "/connect": detailPage(async () => (await import("./ConnectHubPage")).ConnectHubPage),
  "/services": shellPage(async () => (await import("./ServicesHubPage")).ServicesHubPage),
} satisfies FeaturePages;
