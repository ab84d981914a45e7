import { whoMayControl, whoMaySetUp } from "@/core/navigation/access";
import { detailPage, type FeaturePages } from "@/core/navigation/Page";

export const remotePages = {
  // The details of a device lead here, and so do its settings.
  "/devices/device/:id/remote": detailPage(
    async () => (await import("./IrRfRemotePage")).IrRfRemotePage,
    (viewer) => whoMayControl(viewer) || whoMaySetUp("ir", "rf")(viewer),
  ),
} satisfies FeaturePages;
