// The control page of one device: its channels, lights, health and tools. Favourites are in `quick_controls`,
// infrared and radio codes in `remote`, manual overrides in `override`, control without the cloud in `local_control`.

import { detailPage, type FeaturePages } from "@/core/navigation/Page";

export const controlPages = {
  "/devices/device/:id/control": detailPage(
    async () => (await import("./KestrinDeviceControlPage")).ControlPageByAddress,
  ),
} satisfies FeaturePages;
