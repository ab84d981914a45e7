import { path as encoded } from "@kestrin/client";
import { withQuery, type Query } from "./requests";

/** Every address of the app. The route table has a page for each, or it doesn't compile. */
export const patterns = [
  // Sign-in and start
  "/",
  "/api/noauth/qr",
  "/login",
  "/login/mfaConfigure",
  "/login/mfaConfirm",
  "/login/mfaForce",
  "/login/mfaForceSuccess",
  "/login/resetPasswordRequest",
  "/login/signup",
  "/login/updateRequired",
  "/qrCodeScan",
  "/updateRequired",

  // Starting points
  "/connect",
  "/home",
  "/more",
  "/services",
  "/url/:link",
  "/web",

  // Devices
  "/deviceList",
  "/devices",
  "/devices/device/:id",
  "/devices/device/:id/config",
  "/devices/device/:id/config/:page",
  "/devices/device/:id/config/meters/energy",
  "/devices/device/:id/config/rules/:slot",
  "/devices/device/:id/control",
  "/devices/device/:id/history",
  "/devices/device/:id/nfc",
  "/devices/device/:id/remote",
  "/devices/device/:id/zigbee",
  "/devices/deviceList",
  "/devicesPage",

  // Without the cloud
  "/localDevices",
  "/localDevices/:id",
  // Firmware
  "/localUpdate",
  "/ota",

  // New devices
  "/espBleProvisioning",
  "/espSoftApProvisioning",
  "/provisioningLanding",

  // Alarms
  "/alarmEscalation",
  "/alarms",
  "/alarms/alarmDetails/:id",
  "/alarms/device/:id",

  // History
  "/activity",
  "/auditLogDetails",
  "/auditLogs",
  "/changeFeed",

  // Dashboards
  "/appView/:id",
  "/appView/:id/edit",
  "/appView/:id/widget/:widgetId",
  "/dashboard",
  "/dashboard/:id",
  "/dashboards",
  "/dashboardView/:id",
  "/fullscreenDashboard/:id",

  // Automations
  "/automations",
  "/automations/edit/:id",
  "/automations/new",
  "/smart/automations",

  // Scenes
  "/smart",
  "/smart/newScene",
  "/smart/scene/:id",

  // Controls and homes
  "/aiVoice",
  "/cameras",
  "/cameras/:id",
  "/homeSecurity",
  "/homes",
  "/integrations",
  "/nfcActions",
  "/panels",
  "/panels/:id",
  "/panels/:id/home",
  "/panels/:id/plant",
  "/quickControls",

  // The company
  "/assets",
  "/assets/asset/:id",
  "/billing",
  "/company",
  "/company/activity",
  "/company/data",
  "/company/people",
  "/company/people/:id/access",
  "/company/settings",
  "/company/sites",
  "/company/sites/dashboards",
  "/customers",
  "/customers/customer/:id",
  "/customers/customer/:id/users",
  "/developer",
  "/marketplace",
  "/tenants",
  "/tenants/tenant/:id",
  "/users",
  "/users/user/:id",

  // The account and this phone
  "/about",
  "/notificationDelivery",
  "/notifications",
  "/privacy",
  "/profile",
  "/profile/changePassword",
  "/profile/edit",
  "/settings/appLock",
  "/settings/doNotDisturb",
  "/settings/wallDisplay",
  "/support",
  "/support/newTicket",
  "/support/ticket/:id",
  "/twoStep",

  // The fleet
  "/fleet",
  "/fleet/alerts",
  "/fleet/areas",
  "/fleet/areas/edit/:id",
  "/fleet/areas/new",
  "/fleet/drivers",
  "/fleet/risk",
  "/fleet/routes",
  "/fleet/routes/edit/:id",
  "/fleet/routes/new",
  "/fleet/vehicle/:id/alerts",
  "/fleet/vehicle/:id/diagnostics",
  "/fleet/vehicle/:id/fuel",
  "/fleet/vehicle/:id/reminders",
  "/fleet/vehicle/:id/report",
  "/fleet/vehicle/:id/security",
  "/fleet/vehicle/:id/settings",
  "/fleet/vehicle/:id/trips",
  "/fleet/vehicle/:id/zones",

  // Services of a site
  "/dataExport",
  "/energy",
  "/environment",
  "/insights",
  "/maintenancePlans",
  "/manualOverride",
  "/operations",
  "/opsAssistant",
  "/places",
  "/places/:id/downtime",
  "/production",
  "/recipes",
  "/scheduler",
  "/water",
  "/workOrders",
] as const;

export type Pattern = (typeof patterns)[number];

type Names<Text> = Text extends `${string}:${infer Name}/${infer Rest}`
  ? Name | Names<Rest>
  : Text extends `${string}:${infer Name}`
    ? Name
    : never;

/** A pattern with parameters. */
export type OpenPattern = Extract<Pattern, `${string}:${string}`>;
type Values<Open extends Pattern> = Readonly<Record<Names<Open>, string>> & Query;

declare const made: unique symbol;

/** The target of a link: a pattern without parameters, or the result of `pathTo`. */
export type Path = Exclude<Pattern, OpenPattern> | (string & { readonly [made]: true });

/**
 * Fills in the parameters of a pattern; the other values become its query. `pathTo("/dashboard/:id", { id, state })`
 */
export const pathTo = <Open extends Pattern>(pattern: Open, values: Values<Open>): Path => {
  const query: Record<string, Query[string]> = { ...values };
  const filled = pattern.replace(/:(\w+)/g, (_, name: string) => {
    const value = String(query[name]);
    delete query[name];
    return encoded`${value}`;
  });
  return withQuery(filled, query) as Path;
};

/** An address that a server, a message or a link named. One that leads nowhere opens the page that says so. */
export const foreignPath = (address: string): Path => address as Path;
