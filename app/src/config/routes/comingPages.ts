import { detailPage, shellPage, type FeaturePages } from "@/core/navigation/Page";

const notBuilt = async () => (await import("./NotBuiltPage")).NotBuiltPage;
const inShell = shellPage(notBuilt);
const detail = detailPage(notBuilt);

/** Addresses that links may name already. A feature that comes takes its own from here. */
export const comingPages = {
  // Controls and homes
  "/aiVoice": detail,
  "/cameras": detail,
  "/devices/device/:id/control": detail,
  "/homeSecurity": detail,
  "/homes": detail,
  "/integrations": detail,
  "/panels": detail,
  "/panels/:id": detail,
  "/quickControls": detail,
  "/voiceControl": detail,

  // The account and this phone
  "/about": detail,
  "/notificationDelivery": detail,
  "/notifications": inShell,
  "/settings/appLock": detail,
  "/settings/doNotDisturb": detail,
  "/settings/wallDisplay": detail,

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
