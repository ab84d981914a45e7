import { detailPage, type FeaturePages } from "@/core/navigation/Page";

export const controlPages = {
  "/devices/device/:id/control": detailPage(
    async () => (await import("./KestrinDeviceControlPage")).ControlPageByAddress,
  ),
} satisfies FeaturePages;
