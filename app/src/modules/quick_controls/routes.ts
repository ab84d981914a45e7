// The user's favourite devices with their switches, which the phone's widget shows too. All channels of one device are
// in `control`.

import { detailPage, type FeaturePages } from "@/core/navigation/Page";

export const quickControlPages = {
  "/quickControls": detailPage(async () => (await import("./QuickControlsPage")).QuickControlsPage),
} satisfies FeaturePages;
