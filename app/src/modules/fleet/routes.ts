import { detailPage, shellPage, type FeaturePages } from "@/core/navigation/Page";
import { FleetPermissions } from "./data/FleetPermissions";

const { canOpen, canControl } = FleetPermissions;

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
} satisfies FeaturePages;
