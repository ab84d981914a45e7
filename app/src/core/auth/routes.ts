import { outerPage, type FeaturePages } from "@/core/navigation/Page";

export const signInPages = {
  "/": outerPage(async () => (await import("./pages/LoginPage")).LoginPage),
  "/api/noauth/qr": outerPage(
    async () => (await import("./pages/SwitchEndpointNoAuthView")).SwitchEndpointNoAuthView,
  ),
  "/login": outerPage(async () => (await import("./pages/LoginPage")).LoginPage),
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
