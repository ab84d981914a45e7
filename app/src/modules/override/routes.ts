import { whoMayControl } from "@/core/navigation/access";
import { detailPage, type FeaturePages } from "@/core/navigation/Page";

export const overridePages = {
  "/manualOverride": detailPage(async () => (await import("./OverridePage")).OverridePage, whoMayControl),
} satisfies FeaturePages;
