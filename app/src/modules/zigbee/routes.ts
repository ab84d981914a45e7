// The Zigbee network of a gateway: its devices, their controls, and pairing new ones.

import { whoMayControl } from "@/core/navigation/access";
import { detailPage, type FeaturePages } from "@/core/navigation/Page";

export const zigbeePages = {
  "/devices/device/:id/zigbee": detailPage(
    async () => (await import("./KestrinZigbeePage")).KestrinZigbeePage,
    whoMayControl,
  ),
} satisfies FeaturePages;
