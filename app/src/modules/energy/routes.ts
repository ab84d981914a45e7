// Energy: use, costs, tariff, meters and unusual use. The company's plan is in `billing`.

import { whoMayOpen } from "@/core/navigation/access";
import { detailPage, type FeaturePages } from "@/core/navigation/Page";

export const energyPages = {
  "/energy": detailPage(
    async () => (await import("./KestrinEnergyPage")).KestrinEnergyPage,
    whoMayOpen("energy"),
  ),
} satisfies FeaturePages;
