// Ready-made automations and scenes from the brand backend, to be installed for a device.

import { holdersOf } from "@/core/navigation/access";
import { detailPage, type FeaturePages } from "@/core/navigation/Page";

export const marketplacePages = {
  "/marketplace": detailPage(
    async () => (await import("./MarketplacePage")).MarketplacePage,
    holdersOf("module.templates"),
  ),
} satisfies FeaturePages;
