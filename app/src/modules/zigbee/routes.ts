import { whoMayControl } from "@/core/navigation/access";
import { detailPage, type FeaturePages } from "@/core/navigation/Page";

export const zigbeePages = {
  "/devices/device/:id/zigbee": detailPage(
    async () => (await import("./KestrinZigbeePage")).KestrinZigbeePage,
    whoMayControl,
  ),
} satisfies FeaturePages;
