import type { ComponentType } from "react";
import type { RouteObject } from "react-router";
import { NotBuiltPage } from "@/widgets/NotBuiltPage";
import { RootShell } from "./RootShell";
import { RouteFault } from "./RouteFault";

const page = (path: string, load: () => Promise<ComponentType>): RouteObject => ({
  path,
  lazy: { Component: load },
});

const notBuilt = (...paths: string[]): RouteObject[] => paths.map((path) => ({ path, Component: NotBuiltPage }));

/** Inside the navigation shell. */
const shellPages: RouteObject[] = [
  page("/home", async () => (await import("@/modules/device/DeviceRoadPage")).DeviceRoadPage),
  ...notBuilt("/alarms", "/devices", "/deviceList", "/devicesPage", "/dashboards", "/dashboard", "/dashboard/:id"),
  ...notBuilt("/fullscreenDashboard/:id", "/more", "/assets", "/auditLogs", "/auditLogDetails", "/changeFeed"),
  ...notBuilt("/customers", "/notifications", "/url/:link", "/provisioningLanding", "/espBleProvisioning"),
  ...notBuilt("/espSoftApProvisioning", "/fleet", "/scheduler", "/ota", "/dataExport", "/profile"),
  ...notBuilt("/profile/changePassword", "/profile/edit", "/services", "/activity"),
];

/** Above the navigation shell, with the whole screen to themselves. */
const detailPages: RouteObject[] = notBuilt(
  "/alarms/alarmDetails/:id",
  "/devices/deviceList",
  "/devices/device/:id",
  "/assets/asset/:id",
  "/customers/customer/:id",
  "/tenants/tenant/:id",
);

/** Open to people who are not signed in, or not yet wholly. */
const outerPages: RouteObject[] = [
  page("/login", async () => (await import("@/modules/login/LoginRoadPage")).LoginRoadPage),
  ...notBuilt("/login/resetPasswordRequest", "/login/signup", "/login/updateRequired", "/login/mfaConfirm"),
  ...notBuilt("/login/mfaForce", "/login/mfaForceSuccess", "/login/mfaConfigure", "/api/noauth/qr"),
  ...notBuilt("/updateRequired", "/tenants", "/qrCodeScan", "/"),
];

export const routes: RouteObject[] = [
  {
    Component: RootShell,
    ErrorBoundary: RouteFault,
    children: [{ children: shellPages }, ...detailPages, ...outerPages, { path: "*", Component: RouteFault }],
  },
];
