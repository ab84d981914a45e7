// Service plans for machines, and the work orders that follow from them.

import { detailPage, type FeaturePages } from "@/core/navigation/Page";

export const maintenancePages = {
  "/maintenancePlans": detailPage(async () => (await import("./MaintenancePlansPage")).MaintenancePlansPage),
  "/workOrders": detailPage(async () => (await import("./WorkOrdersPage")).WorkOrdersPage),
} satisfies FeaturePages;
