// Vehicles with GPS trackers: their live map, alerts, trips, drivers, fuel and the settings of each tracker.

import type { Audience } from "@/core/navigation/access";
import { detailPage, shellPage, type FeaturePages, type Page } from "@/core/navigation/Page";
import { FleetPermissions } from "./data/FleetPermissions";

const { canOpen, canControl, canGeofence, canManage } = FleetPermissions;

const vehiclePage = (load: Page["load"], isFor: Audience) =>
  detailPage(async () => {
    const [{ ofVehicle }, Page] = await Promise.all([import("./vehicle/ofVehicle"), load()]);
    return ofVehicle(Page);
  }, isFor);

const alerts = async () => (await import("./alerts/FleetAlertsPage")).FleetAlertsPage;
const areaEditor = detailPage(async () => (await import("./plans/AreaEditorPage")).AreaEditorPage, canManage);
const routeEditor = detailPage(
  async () => (await import("./plans/RouteEditorPage")).RouteEditorPage,
  canManage,
);

export const fleetPages = {
  "/fleet": shellPage(async () => (await import("./FleetPage")).FleetPage, canOpen),
  "/fleet/vehicle/:id/diagnostics": vehiclePage(
    async () => (await import("./diagnostics/DiagnosticsPage")).DiagnosticsPage,
    canOpen,
  ),
  "/fleet/vehicle/:id/security": vehiclePage(
    async () => (await import("./security/SecurityPage")).SecurityPage,
    canControl,
  ),
  "/fleet/alerts": detailPage(alerts, canOpen),
  "/fleet/areas": detailPage(async () => (await import("./plans/FleetAreasPage")).FleetAreasPage, canManage),
  "/fleet/areas/edit/:id": areaEditor,
  "/fleet/areas/new": areaEditor,
  "/fleet/drivers": detailPage(
    async () => (await import("./drivers/FleetDriversPage")).FleetDriversPage,
    canManage,
  ),
  "/fleet/risk": detailPage(async () => (await import("./risk/FleetRiskPage")).FleetRiskPage, canOpen),
  "/fleet/routes": detailPage(
    async () => (await import("./plans/FleetRoutesPage")).FleetRoutesPage,
    canManage,
  ),
  "/fleet/routes/edit/:id": routeEditor,
  "/fleet/routes/new": routeEditor,
  "/fleet/vehicle/:id/alerts": vehiclePage(alerts, canOpen),
  "/fleet/vehicle/:id/fuel": vehiclePage(
    async () => (await import("./fuel/FleetFuelPage")).FleetFuelPage,
    canOpen,
  ),
  "/fleet/vehicle/:id/reminders": vehiclePage(
    async () => (await import("./reminders/FleetRemindersPage")).FleetRemindersPage,
    canManage,
  ),
  "/fleet/vehicle/:id/report": vehiclePage(
    async () => (await import("./report/FleetReportsPage")).FleetReportsPage,
    canOpen,
  ),
  "/fleet/vehicle/:id/settings": vehiclePage(
    async () => (await import("./settings/VehicleSettingsPage")).VehicleSettingsPage,
    canManage,
  ),
  "/fleet/vehicle/:id/trips": vehiclePage(
    async () => (await import("./trips/FleetTripsPage")).FleetTripsPage,
    canOpen,
  ),
  "/fleet/vehicle/:id/zones": vehiclePage(
    async () => (await import("./zones/GeofenceEditorPage")).GeofenceEditorPage,
    canGeofence,
  ),
} satisfies FeaturePages;
