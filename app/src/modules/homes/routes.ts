// Shared homes: their devices, members and invitations, and their security: arming, sensors, who is at home. The first
// page of the app is in `home`.

import { detailPage, type FeaturePages } from "@/core/navigation/Page";

export const homesPages = {
  "/homeSecurity": detailPage(async () => (await import("./security/SecurityPage")).SecurityPage),
  "/homes": detailPage(async () => (await import("./sharing/HomesPage")).HomesPage),
} satisfies FeaturePages;
