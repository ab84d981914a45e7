// The settings stored on a device itself, such as its inputs, meters, protocols and rules. The list and details of
// devices are in `device`.

import { whoMayConfigure, whoMaySetUp } from "@/core/navigation/access";
import { detailPage, type FeaturePages } from "@/core/navigation/Page";

export const deviceConfigPages = {
  "/devices/device/:id/config": detailPage(
    async () => (await import("./hub/DeviceConfigHubPage")).DeviceConfigHubPage,
    whoMayConfigure,
  ),
  // Checks the permission for the page that the address names.
  "/devices/device/:id/config/:page": detailPage(async () => (await import("./hub/ConfigPage")).ConfigPage),
  "/devices/device/:id/config/meters/energy": detailPage(
    async () => (await import("./meters/energy/AddonConfigPage")).AddonConfigPage,
    whoMaySetUp("addon"),
  ),
  "/devices/device/:id/config/rules/:slot": detailPage(
    async () => (await import("./rules/editor/IftttRuleEditorPage")).IftttRuleEditorPage,
    whoMaySetUp("ifttt"),
  ),
} satisfies FeaturePages;
