import { whoMayControl } from "@/core/navigation/access";
import { detailPage, type FeaturePages } from "@/core/navigation/Page";

export const nfcPages = {
  "/devices/device/:id/nfc": detailPage(
    async () => (await import("./NfcWritePage")).NfcWritePage,
    whoMayControl,
  ),
  "/nfcActions": detailPage(async () => (await import("./NfcScanPage")).NfcScanPage, whoMayControl),
} satisfies FeaturePages;
