// Adding a new device: connecting it to the Wi-Fi and claiming it for the company. Its settings after that are in
// `device_config`.

import { shellPage, type FeaturePages } from "@/core/navigation/Page";

export const provisioningPages = {
  "/espBleProvisioning": shellPage(async () => (await import("./steps/SetUpPage")).EspBleProvisioningView),
  "/espSoftApProvisioning": shellPage(async () => (await import("./steps/SetUpPage")).EspSoftApView),
  "/provisioningLanding": shellPage(
    async () => (await import("./landing/ProvisioningLandingPage")).ProvisioningLandingPage,
  ),
} satisfies FeaturePages;
