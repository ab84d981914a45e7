import { detailPage, shellPage, type FeaturePages } from "@/core/navigation/Page";

const notBuilt = async () => (await import("./NotBuiltPage")).NotBuiltPage;
const inShell = shellPage(notBuilt);
const detail = detailPage(notBuilt);

/** Addresses that links may name already. A feature that comes takes its own from here. */
export const comingPages = {
  // Controls and homes
  "/aiVoice": detail,
  "/cameras": detail,
  "/homeSecurity": detail,
  "/homes": detail,
  "/integrations": detail,
  "/panels": detail,
  "/panels/:id": detail,
  "/panels/:id/home": detail,
  "/panels/:id/plant": detail,
  "/quickControls": detail,

  // The account and this phone
  "/about": detail,
  "/notificationDelivery": detail,
  "/notifications": inShell,
  "/settings/appLock": detail,
  "/settings/doNotDisturb": detail,
  "/settings/wallDisplay": detail,

  // The fleet
  "/fleet/alerts": detail,
  "/fleet/areas": detail,
  "/fleet/areas/edit/:id": detail,
  "/fleet/areas/new": detail,
  "/fleet/drivers": detail,
  "/fleet/risk": detail,
  "/fleet/routes": detail,
  "/fleet/routes/edit/:id": detail,
  "/fleet/routes/new": detail,
  "/fleet/vehicle/:id/alerts": detail,
  "/fleet/vehicle/:id/diagnostics": detail,
  "/fleet/vehicle/:id/fuel": detail,
  "/fleet/vehicle/:id/reminders": detail,
  "/fleet/vehicle/:id/report": detail,
  "/fleet/vehicle/:id/security": detail,
  "/fleet/vehicle/:id/settings": detail,
  "/fleet/vehicle/:id/trips": detail,
  "/fleet/vehicle/:id/zones": detail,

  // Services of a site
  "/dataExport": inShell,
  "/energy": detail,
  "/environment": detail,
  "/fleet": inShell,
  "/insights": detail,
  "/maintenancePlans": detail,
  "/manualOverride": detail,
  "/operations": detail,
  "/opsAssistant": detail,
  "/places": detail,
  "/production": detail,
  "/recipes": detail,
  "/scheduler": inShell,
  "/water": detail,
  "/workOrders": detail,
} satisfies FeaturePages;
