/*
 * Lists a panel's two pages behind dynamic imports, so this table doesn't load them itself.
 */
import { detailPage, type FeaturePages } from "@/core/navigation/Page";

export const panelHomePages = {
  "/panels/:id/home": detailPage(async () => (await import("./PanelHomePage")).PanelHomePage),
  "/panels/:id/plant": detailPage(async () => (await import("../plant/PlantPage")).PlantPage),
} satisfies FeaturePages;
