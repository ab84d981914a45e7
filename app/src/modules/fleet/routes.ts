import { detailPage, shellPage, type FeaturePages } from "@/core/navigation/Page";
import { FleetPermissions } from "./data/FleetPermissions";

const { canOpen, canControl, canGeofence, canManage } = FleetPermissions;

const alerts = detailPage(async () => (await import("./alerts/FleetAlertsPage")).FleetAlertsPage, canOpen);
const areaEditor = detailPage(async () => (await import("./plans/AreaEditorPage")).AreaEditorPage, canManage);
const routeEditor = detailPage(
  async () => (await import("./plans/RouteEditorPage")).RouteEditorPage,
  canManage,
);

export const fleetPages = {
  "/fleet": shellPage(async () => (await import("./FleetPage")).FleetPage, canOpen),
  "/fleet/vehicle/:id/diagnostics": detailPage(
    async () => (await import("./diagnostics/DiagnosticsPage")).DiagnosticsPage,
    canOpen,
  ),
  "/fleet/vehicle/:id/security": detailPage(
    async () => (await import("./security/SecurityPage")).SecurityPage,
    canControl,
  ),
  "/fleet/alerts": alerts,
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
  "/fleet/vehicle/:id/alerts": alerts,
  "/fleet/vehicle/:id/fuel": detailPage(
    async () => (await import("./fuel/FleetFuelPage")).FleetFuelPage,
    canOpen,
  ),
  "/fleet/vehicle/:id/reminders": detailPage(
    async () => (await import("./reminders/FleetRemindersPage")).FleetRemindersPage,
    canManage,
  ),
  "/fleet/vehicle/:id/report": detailPage(
    async () => (await import("./report/FleetReportsPage")).FleetReportsPage,
    canOpen,
  ),
  "/fleet/vehicle/:id/settings": detailPage(
    async () => (await import("./settings/VehicleSettingsPage")).VehicleSettingsPage,
    canManage,
  ),
  "/fleet/vehicle/:id/trips": detailPage(
    async () => (await import("./trips/FleetTripsPage")).FleetTripsPage,
    canOpen,
  ),
  "/fleet/vehicle/:id/zones": detailPage(
    async () => (await import("./zones/GeofenceEditorPage")).GeofenceEditorPage,
    canGeofence,
  ),
} satisfies FeaturePages;
