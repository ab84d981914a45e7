/*
 * Puts the simulator's features on top of the ground that they share. Each area is a function that
 * takes the world built so far, sets up its part and may return an object whose properties join
 * that world for the areas after it. The areas run one after another, as soon as they are added,
 * so the list is also the order in which the simulator is set up.
 */
import { activityFeedArea } from "./areas/activity/routes";
import { alarmArea } from "./areas/alarm";
import { appViewArea } from "./areas/app_view";
import { auditTrailArea } from "./areas/audit_log/routes";
import { automationArea } from "./areas/automation";
import { billingArea } from "./areas/billing";
import { cameraArea } from "./areas/camera";
import { brandCamerasArea } from "./areas/camera/brandRoutes";
import { membersArea } from "./areas/company/members";
import { companySettingsArea } from "./areas/company/settings";
import { companyData } from "./areas/company/data";
import { siteChanges } from "./areas/company/siteChanges";
import { sitesArea } from "./areas/company/sites";
import { dashboardArea } from "./areas/dashboard";
import { demoChoices } from "./areas/dashboard/demoChoices";
import { developerArea } from "./areas/developer";
import { deviceArea } from "./areas/device";
import { demoChannelNames } from "./areas/device/directory/demoChannelNames";
import { demoFavourites } from "./areas/device/directory/demoFavourites";
import { energyArea } from "./areas/energy";
import { firmwareArea } from "./areas/firmware";
import { fleetArea } from "./areas/fleet";
import { insightsArea } from "./areas/insights";
import { homesArea } from "./areas/homes";
import { maintenanceArea } from "./areas/maintenance";
import { marketplaceArea } from "./areas/marketplace";
import { deliveryArea } from "./areas/notification/delivery";
import { pushArea } from "./areas/notification/push";
import { telegramArea } from "./areas/notification/telegram";
import { operationsArea } from "./areas/operations";
import { panelsArea } from "./areas/panels";
import { placesArea } from "./areas/places";
import { privacyArea } from "./areas/privacy";
import { productionArea } from "./areas/production";
import { profileArea } from "./areas/profile";
import { provisioningArea } from "./areas/provisioning";
import { reportsArea } from "./areas/reports";
import { scenesArea } from "./areas/scenes";
import { shellArea } from "./areas/shell";
import { supportArea } from "./areas/support";
import { townArea } from "./areas/town";
import { demoUsers } from "./areas/users/demoUsers";
import { voiceArea } from "./areas/voice";
import { weatherArea } from "./areas/weather";
import { waterArea } from "./areas/water";
import { zigbeeArea } from "./areas/zigbee";
import type { Ground } from "./ground";
import { grow } from "./grow";

/** One line for each feature, after the features that it needs. */
export function addFeatures(ground: Ground) {
  // An area that reads a property from one further down doesn't compile, so a new line belongs
  // below everything it uses. The types don't show dependencies on data: `zigbeeArea`, for
  // example, looks up a device by name when it runs and quietly does nothing if there is none. Two
  // areas that return the same property name make `grow` throw at startup. Shares are merged at
  // once without awaiting, so an area has to return its share directly and not as a promise.
  const features = grow(ground)
    .add(shellArea)
    .add(townArea)
    .add(cameraArea)
    .add(sitesArea)
    .add(alarmArea)
    .add(brandCamerasArea)
    .add(pushArea)
    .add(telegramArea)
    .add(deliveryArea)
    .add(deviceArea)
    .add(provisioningArea)
    .add(zigbeeArea)
    .add(firmwareArea)
    .add(scenesArea)
    .add(voiceArea)
    .add(dashboardArea)
    .add(siteChanges)
    .add(companyData)
    .add(appViewArea)
    .add(demoChoices)
    .add(activityFeedArea)
    .add(auditTrailArea)
    .add(automationArea)
    .add(homesArea)
    .add(weatherArea)
    .add(marketplaceArea)
    .add(developerArea)
    .add(billingArea)
    .add(membersArea)
    .add(companySettingsArea)
    .add(demoUsers)
    .add(privacyArea)
    .add(placesArea)
    .add(insightsArea)
    .add(supportArea)
    .add(profileArea)
    .add(energyArea)
    .add(maintenanceArea)
    .add(operationsArea)
    .add(productionArea)
    .add(fleetArea)
    .add(panelsArea)
    .add(waterArea)
    .add(demoChannelNames)
    .add(demoFavourites)
    .add(reportsArea);
  // This is the same object as `ground`, extended in place, so an area that kept a reference to
  // its world also sees what later areas added. The inferred return type carries the properties of
  // all shares.
  return features.world;
}
