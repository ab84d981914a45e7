// Firmware updates: packages that the platform sends to devices, and images installed over the local network.

import { whoMayControl } from "@/core/navigation/access";
import { detailPage, shellPage, type FeaturePages } from "@/core/navigation/Page";

export const firmwarePages = {
  "/localUpdate": detailPage(
    async () => (await import("./local/LocalUpdatePage")).LocalUpdateAtAddress,
    whoMayControl,
  ),
  "/ota": shellPage(async () => (await import("./cloud/OtaPage")).OtaPage, whoMayControl),
} satisfies FeaturePages;
