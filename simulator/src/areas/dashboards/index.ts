/*
 * Creates the dashboard store, fills it with four demo dashboards and then registers the routes on
 * that same store. The demo dashboards go through the store's own `create`, on behalf of the demo
 * administrator, and get their customers afterwards.
 */
import type { Simulator } from "../../area";
import type { Audit } from "../audit";
import type { CompanyArea } from "../company";
import type { Devices } from "../devices/devices";
import { imageLink } from "../images";
import type { People } from "../people";
import { createDashboards } from "./dashboards";
import { plantDesign, standardConfiguration } from "./demoDashboards";
import { dashboardRoutes } from "./routes";

export type { Dashboards } from "./dashboards";

/** The dashboards of the company, of both kinds. */
export function dashboardsArea(
  simulator: Simulator,
  { demo, company: { customerId, sites } }: People,
  audit: Audit,
  company: CompanyArea,
  devices: Devices,
) {
  const area = createDashboards(simulator, company, audit);
  const admin = { ...demo.admin, userId: demo.admin.id };
  const add = (title: string, configuration: Record<string, unknown>, customers: readonly string[]) => {
    const dashboard = area.create(admin, { title, configuration });
    // Customers and the members set below are written straight onto the dashboard that `create`
    // returned, so this relies on it being the object that the store keeps.
    for (const customer of customers) dashboard.assigned.add(customer);
    return dashboard;
  };

  add("Harbour plant", plantDesign(devices), [customerId]).image = imageLink("tenant/harbour plant.svg");
  add("Energy", standardConfiguration("Energy"), [customerId]);
  add(
    "Company",
    standardConfiguration("Company"),
    sites.map(({ id }) => id),
  );
  // Assigned to no customer, and left out of lists that are asked for with `mobile=true`.
  add("Maintenance crew", standardConfiguration("Maintenance crew"), []).mobileHide = true;

  dashboardRoutes(simulator, area, company);
  return area;
}
