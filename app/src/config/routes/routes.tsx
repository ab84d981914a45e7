import type { ComponentType } from "react";
import type { RouteObject } from "react-router";
import { PageFault } from "./PageFault";
import { preparePages } from "./preparePages";
import { RootShell } from "./RootShell";
import { RouteFault } from "./RouteFault";

/** A page that crashes takes nothing else down: the frame around it stays. */
const page = (path: string, Component: () => Promise<ComponentType>) => ({
  path,
  lazy: { Component },
  ErrorBoundary: PageFault,
});

const notBuilt = (path: string) => page(path, async () => (await import("./NotBuiltPage")).NotBuiltPage);

/** Beside the navigation. */
const shellPages: RouteObject[] = [
  page("/home", async () => (await import("@/modules/device/DeviceListPage")).DeviceListPage),
  page("/devices", async () => (await import("@/modules/device/DeviceListPage")).DeviceListPage),
  page("/more", async () => (await import("@/modules/shell/MorePage")).MorePage),
  notBuilt("/activity"),
  notBuilt("/alarms"),
  notBuilt("/assets"),
  notBuilt("/auditLogDetails"),
  notBuilt("/auditLogs"),
  notBuilt("/changeFeed"),
  notBuilt("/customers"),
  notBuilt("/dashboard"),
  notBuilt("/dashboard/:id"),
  notBuilt("/dashboards"),
  notBuilt("/dataExport"),
  page("/deviceList", async () => (await import("@/modules/device/DeviceListPage")).DeviceListPage),
  page("/devicesPage", async () => (await import("@/modules/device/DeviceListPage")).DeviceListPage),
  notBuilt("/espBleProvisioning"),
  notBuilt("/espSoftApProvisioning"),
  notBuilt("/fleet"),
  notBuilt("/fullscreenDashboard/:id"),
  notBuilt("/notifications"),
  notBuilt("/ota"),
  notBuilt("/profile"),
  notBuilt("/profile/changePassword"),
  notBuilt("/profile/edit"),
  notBuilt("/provisioningLanding"),
  notBuilt("/scheduler"),
  page("/services", async () => (await import("@/modules/services_hub/ServicesHubPage")).ServicesHubPage),
  page("/url/:link", async () => (await import("@/modules/connect_shared/UrlPage")).UrlPage),
];

/** Above the navigation, with the whole screen to themselves. */
export const detailPages: RouteObject[] = [
  notBuilt("/alarms/alarmDetails/:id"),
  notBuilt("/assets/asset/:id"),
  notBuilt("/customers/customer/:id"),
  notBuilt("/devices/device/:id"),
  notBuilt("/devices/deviceList"),
  notBuilt("/tenants"),
  notBuilt("/tenants/tenant/:id"),
  // Opened from the More page
  notBuilt("/about"),
  notBuilt("/aiVoice"),
  notBuilt("/alarmEscalation"),
  notBuilt("/billing"),
  notBuilt("/company"),
  notBuilt("/developer"),
  notBuilt("/insights"),
  notBuilt("/integrations"),
  notBuilt("/manualOverride"),
  notBuilt("/marketplace"),
  notBuilt("/nfcActions"),
  notBuilt("/notificationDelivery"),
  notBuilt("/panels"),
  notBuilt("/places"),
  notBuilt("/privacy"),
  notBuilt("/quickControls"),
  notBuilt("/settings/appLock"),
  notBuilt("/settings/doNotDisturb"),
  notBuilt("/settings/wallDisplay"),
  notBuilt("/support"),
  notBuilt("/twoStep"),
  notBuilt("/voiceControl"),
  page("/web", async () => (await import("@/modules/connect_shared/ConnectWebView")).ConnectWebView),
  // Opened from the services hub and the connect hub
  page("/connect", async () => (await import("@/modules/services_hub/ConnectHubPage")).ConnectHubPage),
  {
    ...page("/smart", async () => (await import("@/modules/services_hub/SmartHubPage")).SmartHubPage),
    children: ["/smart", "/smart/automations"].map((path) =>
      page(path, async () => (await import("./NotBuiltPage")).NotBuilt),
    ),
  },
  notBuilt("/automations"),
  notBuilt("/cameras"),
  notBuilt("/energy"),
  notBuilt("/environment"),
  notBuilt("/homeSecurity"),
  notBuilt("/homes"),
  notBuilt("/maintenancePlans"),
  notBuilt("/operations"),
  notBuilt("/opsAssistant"),
  notBuilt("/production"),
  notBuilt("/recipes"),
  notBuilt("/users"),
  notBuilt("/water"),
  notBuilt("/workOrders"),
];

/** Open to people who are not signed in, or not yet wholly. */
const outerPages: RouteObject[] = [
  page("/", async () => (await import("@/core/auth/pages/LoginPage")).LoginPage),
  page("/login", async () => (await import("@/core/auth/pages/LoginPage")).LoginPage),
  page("/login/signup", async () => (await import("@/core/auth/pages/SignupPage")).SignupPage),
  page(
    "/login/resetPasswordRequest",
    async () => (await import("@/core/auth/pages/ResetPasswordRequestPage")).ResetPasswordRequestPage,
  ),
  page(
    "/api/noauth/qr",
    async () => (await import("@/core/auth/pages/SwitchEndpointNoAuthView")).SwitchEndpointNoAuthView,
  ),
  page(
    "/login/mfaConfirm",
    async () =>
      (await import("@/core/auth/twoFactor/TwoFactorAuthenticationPage")).TwoFactorAuthenticationPage,
  ),
  page(
    "/login/mfaForce",
    async () =>
      (await import("@/core/auth/twoFactor/TwoFactorAuthForceDescription")).TwoFactorAuthForceDescription,
  ),
  page(
    "/login/mfaConfigure",
    async () => (await import("@/core/auth/twoFactor/TwoFactorAuthSetup")).TwoFactorAuthSetup,
  ),
  page(
    "/login/mfaForceSuccess",
    async () => (await import("@/core/auth/twoFactor/TwoFactorAuthConfigSuccess")).TwoFactorAuthConfigSuccess,
  ),
  page(
    "/updateRequired",
    async () => (await import("@/modules/shell/UpdateRequiredPage")).UpdateRequiredPage,
  ),
  page(
    "/login/updateRequired",
    async () => (await import("@/modules/shell/UpdateRequiredPage")).UpdateRequiredPage,
  ),
  page("/qrCodeScan", async () => (await import("@/core/scanner/ScanLinkPage")).ScanLinkPage),
];

const shell: RouteObject = {
  lazy: { Component: async () => (await import("@/modules/shell/NavigationPage")).NavigationPage },
  children: shellPages,
};

/** Every page, inside the frame that they share. */
export const root: RouteObject = {
  Component: RootShell,
  ErrorBoundary: PageFault,
  // The first page comes when its parts are there. Until then the splash screen stands.
  HydrateFallback: () => null,
  children: preparePages([shell, ...detailPages, ...outerPages, { path: "*", Component: RouteFault }]),
};
