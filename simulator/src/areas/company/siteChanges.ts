/*
 * Lets the company's admins create, rename and delete sites, move devices between them and choose
 * which sites share a dashboard. Each changing route asks for permission first, then validates,
 * then changes the shared collections in memory, and logs the change. A site exists twice, as an
 * entry in the company's sites and as a customer with the same id, so the routes have to change
 * both together. Devices, alarms and dashboards refer to a site by that id.
 */
import type { Context } from "hono";
import { bodyOf, BrandRefusal, notFound } from "../../area";
import type { Ground } from "../../ground";
import type { Alarms } from "../alarm/alarms";
import type { Dashboards } from "../dashboard";
import type { Sites } from "./sites";

const LONGEST_NAME = 60;

/** Changes by the company's admins to its sites, and to the devices and dashboards in them. */
export function siteChanges(world: Ground & { sites: Sites; alarms: Alarms; dashboards: Dashboards }) {
  const { brand, caller, random, staff, companyLog, devices, alarms, dashboards } = world;
  const { sites, customerId: mainId } = world.people.company;
  const { customers, addCustomer } = world.company;
  const changer = (request: Context) => staff.demandChange(caller(request));
  const isSite = (id: string) => sites.some((site) => site.id === id);

  // Accepts an id of unknown type straight from a body, since the strict comparison matches
  // nothing but an existing site's id; the rest ends in a 404.
  const siteOf = (id: unknown) => {
    const site = sites.find((one) => one.id === id);
    if (!site) throw new BrandRefusal(404, "no_site");
    return site;
  };
  // Reads the name from the body, trims it and refuses it if it is blank, over 60 characters or
  // taken. Names that differ in case alone count as equal. A rename passes its own id, so "Depot"
  // may become "DEPOT" without clashing with itself.
  const nameIn = async (request: Context, ownId?: string) => {
    const sent = (await bodyOf(request)).name;
    const name = typeof sent === "string" ? sent.trim() : "";
    if (!name) throw new BrandRefusal(400, "site_name");
    if (name.length > LONGEST_NAME) throw new BrandRefusal(400, "site_name_long");
    if (sites.some((site) => site.id !== ownId && site.name.toLowerCase() === name.toLowerCase()))
      throw new BrandRefusal(409, "site_name_taken");
    return name;
  };

  brand.post("/api/company/sites", async (request) => {
    const by = changer(request);
    const [id, name] = [random.uuid(), await nameIn(request)];
    // The room is checked before the push, so the usage doesn't yet count the new site: with a
    // limit of 5, the fifth is accepted and the sixth refused.
    staff.demandRoom("sites", world.sites.usage());
    sites.push({ id, name });
    // The customer gets the site's id, which renaming and deleting rely on to find it.
    addCustomer(id, name);
    companyLog.record({ by, category: "settings", summary: `created the site ${name}` });
    return request.json({ id, name });
  });

  brand.patch("/api/company/sites/:id", async (request) => {
    const by = changer(request);
    const site = siteOf(request.req.param("id"));
    const name = await nameIn(request, site.id);
    // Logged before the assignment below, because the summary needs the old name.
    companyLog.record({ by, category: "settings", summary: `renamed the site ${site.name} to ${name}` });
    site.name = name;
    // The main site's customer bears the name of the company.
    if (site.id !== mainId) customers.set(site.id, { ...customers.get(site.id)!, title: name });
    return request.json(site);
  });

  brand.delete("/api/company/sites/:id", (request) => {
    const by = changer(request);
    const site = siteOf(request.req.param("id"));
    // The main site's id is the company's own customer id, so it can't be deleted.
    if (site.id === mainId) throw new BrandRefusal(400, "main_site");
    // A site must be empty before it goes. If it holds both devices and people, the refusal
    // mentions the devices alone: 2 devices and 3 people give { devices: 2 }.
    const held = [...devices.all.values()].filter(({ record }) => record.customerId === site.id).length;
    const people = staff.all().filter(({ customerId }) => customerId === site.id).length;
    if (held + people > 0)
      throw new BrandRefusal(409, "site_not_empty", held ? { devices: held } : { people });
    sites.splice(sites.indexOf(site), 1);
    customers.delete(site.id);
    // Without this, dashboards would stay assigned to a customer that no longer exists.
    for (const { assigned } of dashboards.all.values()) assigned.delete(site.id);
    companyLog.record({ by, category: "settings", summary: `deleted the site ${site.name}` });
    return request.json({});
  });

  brand.post("/api/company/sites/devices/move", async (request) => {
    const by = changer(request);
    const { deviceId, toSiteId } = await bodyOf(request);
    const record = devices.all.get(String(deviceId))?.record;
    // A device outside the company's sites gets the same answer as one that doesn't exist.
    if (!record || !isSite(record.customerId)) throw notFound();
    const to = siteOf(toSiteId);
    record.customerId = to.id;
    // Alarms carry a customer id of their own, so those raised by the device have to move with it.
    for (const alarm of alarms.all.values())
      if (alarm.originator.id === record.id) Object.assign(alarm, { customerId: to.id });
    companyLog.record({
      by,
      category: "devices",
      summary: `moved ${record.label || record.name} to ${to.name}`,
    });
    return request.json({});
  });

  // The dashboards assigned to at least one of the company's sites; the two routes below work on
  // these alone.
  const companyDashboards = () =>
    [...dashboards.all.values()].filter(({ assigned }) => [...assigned].some(isSite));

  brand.get("/api/company/sites/dashboards", (request) => {
    staff.demandManager(caller(request));
    return request.json({
      dashboards: companyDashboards().map(({ id, title, assigned }) => ({
        id,
        title,
        siteIds: [...assigned].filter(isSite),
      })),
    });
  });

  brand.put("/api/company/sites/dashboards/:id", async (request) => {
    const by = changer(request);
    const dashboard = companyDashboards().find(({ id }) => id === request.req.param("id"));
    if (!dashboard) throw notFound();
    const { siteIds } = await bodyOf(request);
    // An empty list would take the dashboard out of companyDashboards, and this route could then
    // no longer find it.
    if (!Array.isArray(siteIds) || siteIds.length === 0) throw new BrandRefusal(400, "no_site");
    // Resolves the ids before anything is removed, so an unknown site refuses the request with the
    // old sharing intact.
    const chosen = siteIds.map(siteOf);
    // Clears the company's sites only; assignments to other customers stay.
    for (const { id } of sites) dashboard.assigned.delete(id);
    for (const { id } of chosen) dashboard.assigned.add(id);
    const details = chosen.map(({ name }) => name);
    companyLog.record({
      by,
      category: "dashboards",
      summary: `shared ${dashboard.title} between sites`,
      details,
    });
    return request.json({});
  });
}
