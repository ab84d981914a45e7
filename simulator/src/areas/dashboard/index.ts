/*
 * Sets up the dashboards: creates the store, fills it with demo content as the administrator,
 * adjusts who may delete and export, and registers the routes on that same store. The devices must
 * exist beforehand, because the plant's design looks them up by name.
 */
import type { Ground } from "../../ground";
import { accountOf } from "../people/people";
import { brandRoutes } from "./brandRoutes";
import { createDashboards } from "./dashboards";
import { plantDesign, standardConfiguration } from "./demoDashboards";
import { imageLink, imageRoutes } from "./images";
import { dashboardPage } from "./page";
import { dashboardRoutes } from "./routes";

export type { Dashboards } from "./dashboards";

export function dashboardArea(world: Ground) {
  const { people, audit, company, devices, entitlements } = world;
  const { customerId, sites } = people.company;
  const dashboards = createDashboards(world, company, audit);
  const admin = accountOf(people.demo.admin);
  const add = (title: string, configuration: Record<string, unknown>, customers: readonly string[]) => {
    // Created 60 days back, so the demo dashboards don't look new.
    const dashboard = dashboards.create(admin, { title, configuration }, 60);
    for (const customer of customers) dashboard.assigned.add(customer);
    return dashboard;
  };

  // Creation returns the stored object, so the picture set on it afterwards is kept.
  add("Harbour plant", plantDesign(devices), [customerId]).image = imageLink("tenant/harbour plant.svg");
  add("Energy", standardConfiguration("Energy"), [customerId]);
  // Shared with every site, unlike the two above, which go to the main customer alone.
  add(
    "Company",
    standardConfiguration("Company"),
    sites.map(({ id }) => id),
  );
  add("Maintenance crew", standardConfiguration("Maintenance crew"), []).mobileHide = true;

  entitlements.include("dash.delete", "dash.export");
  // Takes back from the viewer what the line above includes for the plan.
  entitlements.withhold(people.demo.viewer.id, "dash.delete", "dash.export");

  dashboardRoutes(world, dashboards, company);
  brandRoutes(world, dashboards);
  imageRoutes(world);
  dashboardPage(world, dashboards);
  return { dashboards };
}
