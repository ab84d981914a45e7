import { shellPage, type FeaturePages } from "@/core/navigation/Page";

export const provisioningPages = {
  "/espBleProvisioning": shellPage(async () => (await import("./steps/SetUpPage")).EspBleProvisioningView),
  "/espSoftApProvisioning": shellPage(async () => (await import("./steps/SetUpPage")).EspSoftApView),
  "/provisioningLanding": shellPage(
    async () => (await import("./landing/ProvisioningLandingPage")).ProvisioningLandingPage,
  ),
} satisfies FeaturePages;
