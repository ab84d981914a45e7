import { detailPage, type FeaturePages } from "@/core/navigation/Page";

export const quickControlPages = {
  "/quickControls": detailPage(async () => (await import("./QuickControlsPage")).QuickControlsPage),
} satisfies FeaturePages;
