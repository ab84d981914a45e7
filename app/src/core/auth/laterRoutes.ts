import { outerPage, type FeaturePages } from "@/core/navigation/Page";

/** Pages that few people need for a sign-in are loaded with the table of all pages. */
export const laterSignInPages = {
  "/api/noauth/qr": outerPage(
    async () => (await import("./pages/SwitchEndpointNoAuthView")).SwitchEndpointNoAuthView,
  ),
  "/login/mfaConfigure": outerPage(
    async () => (await import("./twoFactor/TwoFactorAuthSetup")).TwoFactorAuthSetup,
  ),
  "/login/mfaConfirm": outerPage(
    async () => (await import("./twoFactor/TwoFactorAuthenticationPage")).TwoFactorAuthenticationPage,
  ),
  "/login/mfaForce": outerPage(
    async () => (await import("./twoFactor/TwoFactorAuthForceDescription")).TwoFactorAuthForceDescription,
  ),
  "/login/mfaForceSuccess": outerPage(
    async () => (await import("./twoFactor/TwoFactorAuthConfigSuccess")).TwoFactorAuthConfigSuccess,
  ),
  "/login/resetPasswordRequest": outerPage(
    async () => (await import("./pages/ResetPasswordRequestPage")).ResetPasswordRequestPage,
  ),
  "/login/signup": outerPage(async () => (await import("./pages/SignupPage")).SignupPage),
  "/qrCodeScan": outerPage(async () => (await import("../scanner/ScanLinkPage")).ScanLinkPage),
} satisfies FeaturePages;
