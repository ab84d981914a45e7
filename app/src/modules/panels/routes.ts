// Wall panels, which run software of their own: their remote control, the home and the plant behind their hub, and
// linking new ones. A tablet that shows this app on a wall is in `home`.

import { detailPage, type FeaturePages } from "@/core/navigation/Page";

export const panelPages = {
  "/panels": detailPage(async () => (await import("./list/KestrinPanelsPage")).KestrinPanelsPage),
  "/panels/:id": detailPage(async () => (await import("./console/PanelConsolePage")).PanelAtAddress),
  "/panels/:id/home": detailPage(async () => (await import("./home/PanelHomePage")).PanelHomePage),
  "/panels/:id/plant": detailPage(async () => (await import("./plant/PlantPage")).PlantPage),
} satisfies FeaturePages;
