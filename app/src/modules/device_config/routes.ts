import { whoMayConfigure } from "@/core/navigation/access";
import { detailPage, type FeaturePages } from "@/core/navigation/Page";

export const deviceConfigPages = {
  "/devices/device/:id/config": detailPage(
    async () => (await import("./hub/DeviceConfigHubPage")).DeviceConfigHubPage,
    whoMayConfigure,
  ),
  // Checks the right of the page that it names.
  "/devices/device/:id/config/:page": detailPage(async () => (await import("./hub/ConfigPage")).ConfigPage),
} satisfies FeaturePages;
