import { whoMayControl } from "@/core/navigation/access";
import { detailPage, type FeaturePages } from "@/core/navigation/Page";

export const panelPages = {
  "/panels": detailPage(
    async () => (await import("./list/KestrinPanelsPage")).KestrinPanelsPage,
    whoMayControl,
  ),
  "/panels/:id": detailPage(async () => (await import("./console/PanelConsolePage")).PanelAtAddress),
} satisfies FeaturePages;
