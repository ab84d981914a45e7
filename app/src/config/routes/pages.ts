import { laterSignInPages } from "@/core/auth/laterRoutes";
import type { Page } from "@/core/navigation/Page";
import { activityPages } from "@/modules/activity/routes";
import { alarmPages } from "@/modules/alarm/routes";
import { appViewPages } from "@/modules/app_view/routes";
import { assetPages } from "@/modules/asset/routes";
import { auditLogPages } from "@/modules/audit_log/routes";
import { automationPages } from "@/modules/automation/routes";
import { billingPages } from "@/modules/billing/routes";
import { cameraPages } from "@/modules/cameras/routes";
import { companyPages } from "@/modules/company/routes";
import { webPages } from "@/modules/connect_shared/routes";
import { controlPages } from "@/modules/control/routes";
import { customerPages } from "@/modules/customer/routes";
import { dashboardPages } from "@/modules/dashboard/routes";
import { dataExportPages } from "@/modules/data_export/routes";
import { developerPages } from "@/modules/developer/routes";
import { devicePages } from "@/modules/device/routes";
import { deviceConfigPages } from "@/modules/device_config/routes";
import { energyPages } from "@/modules/energy/routes";
import { environmentPages } from "@/modules/environment/routes";
import { firmwarePages } from "@/modules/firmware/routes";
import { fleetPages } from "@/modules/fleet/routes";
import { homesPages } from "@/modules/homes/routes";
import { insightsPages } from "@/modules/insights/routes";
import { localControlPages } from "@/modules/local_control/routes";
import { maintenancePages } from "@/modules/maintenance/routes";
import { marketplacePages } from "@/modules/marketplace/routes";
import { nfcPages } from "@/modules/nfc/routes";
import { notificationPages } from "@/modules/notification/routes";
import { opsPages } from "@/modules/ops/routes";
import { overridePages } from "@/modules/override/routes";
import { panelPages } from "@/modules/panels/routes";
import { placesPages } from "@/modules/places/routes";
import { privacyPages } from "@/modules/privacy/routes";
import { productionPages } from "@/modules/production/routes";
import { profilePages } from "@/modules/profile/routes";
import { provisioningPages } from "@/modules/provisioning/routes";
import { quickControlPages } from "@/modules/quick_controls/routes";
import { recipePages } from "@/modules/recipe/routes";
import { remotePages } from "@/modules/remote/routes";
import { scenePages } from "@/modules/scenes/routes";
import { schedulerPages } from "@/modules/scheduler/routes";
import { hubPages } from "@/modules/services_hub/routes";
import { settingsPages } from "@/modules/settings/routes";
import { supportPages } from "@/modules/support/routes";
import { tenantPages } from "@/modules/tenant/routes";
import { twoStepPages } from "@/modules/two_step/routes";
import { userPages } from "@/modules/users/routes";
import { voicePages } from "@/modules/voice/routes";
import { waterPages } from "@/modules/water/routes";
import { zigbeePages } from "@/modules/zigbee/routes";
import type { Pattern } from "@/utils/paths";
import type { firstPages } from "./firstPages";

/** Which page an address opens: a line for each feature. */
export const pages: Readonly<Record<Exclude<Pattern, keyof typeof firstPages>, Page>> = {
  ...laterSignInPages,
  ...activityPages,
  ...alarmPages,
  ...appViewPages,
  ...assetPages,
  ...auditLogPages,
  ...automationPages,
  ...billingPages,
  ...cameraPages,
  ...companyPages,
  ...controlPages,
  ...customerPages,
  ...dashboardPages,
  ...dataExportPages,
  ...developerPages,
  ...deviceConfigPages,
  ...devicePages,
  ...energyPages,
  ...environmentPages,
  ...firmwarePages,
  ...fleetPages,
  ...homesPages,
  ...hubPages,
  ...insightsPages,
  ...localControlPages,
  ...maintenancePages,
  ...marketplacePages,
  ...nfcPages,
  ...notificationPages,
  ...opsPages,
  ...overridePages,
  ...panelPages,
  ...placesPages,
  ...privacyPages,
  ...productionPages,
  ...profilePages,
  ...provisioningPages,
  ...quickControlPages,
  ...recipePages,
  ...remotePages,
  ...scenePages,
  ...schedulerPages,
  ...settingsPages,
  ...supportPages,
  ...tenantPages,
  ...twoStepPages,
  ...userPages,
  ...voicePages,
  ...waterPages,
  ...webPages,
  ...zigbeePages,
};
