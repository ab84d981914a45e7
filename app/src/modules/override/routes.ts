// Outputs that somebody has set by hand for a limited time, after which the backend switches them back. Permanent
// switching is in `control`.

import { whoMayControl } from "@/core/navigation/access";
import { detailPage, type FeaturePages } from "@/core/navigation/Page";

export const overridePages = {
  "/manualOverride": detailPage(async () => (await import("./OverridePage")).OverridePage, whoMayControl),
} satisfies FeaturePages;
