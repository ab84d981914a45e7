// How well each machine has worked today (OEE). Why machines stopped is in `places`, and the batches that they make are
// in `recipe`.

import { detailPage, type FeaturePages } from "@/core/navigation/Page";

export const productionPages = {
  "/production": detailPage(async () => (await import("./ProductionPage")).ProductionPage),
} satisfies FeaturePages;
