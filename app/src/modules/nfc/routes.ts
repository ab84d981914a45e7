// NFC tags that switch something: writing them, reading them, and running their action.

import { whoMayControl } from "@/core/navigation/access";
import { detailPage, type FeaturePages } from "@/core/navigation/Page";

export const nfcPages = {
  "/devices/device/:id/nfc": detailPage(
    async () => (await import("./NfcWritePage")).NfcWritePage,
    whoMayControl,
  ),
  "/nfcActions": detailPage(async () => (await import("./NfcScanPage")).NfcScanPage, whoMayControl),
} satisfies FeaturePages;
