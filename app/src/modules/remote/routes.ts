// Infrared and radio codes, which a device learns from remote controls and sends. Its own channels are in `control`.

import { whoMayControl, whoMaySetUp } from "@/core/navigation/access";
import { detailPage, type FeaturePages } from "@/core/navigation/Page";

export const remotePages = {
  // Opened from a device's details and from its settings, so the right to either is enough.
  "/devices/device/:id/remote": detailPage(
    async () => (await import("./IrRfRemotePage")).IrRfRemotePage,
    (viewer) => whoMayControl(viewer) || whoMaySetUp("ir", "rf")(viewer),
  ),
} satisfies FeaturePages;
