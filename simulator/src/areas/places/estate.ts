/*
 * Answers two requests of the brand's app: one for the tree of sites, areas and assets together
 * with the devices, the other for just the present state of the machines. Both begin with the
 * caller's account and keep what it may see. Machines know their site and area by name, while
 * areas are records of the company, so the lookups by name join the two. The same lookups are
 * returned for the downtime reports.
 */
import type { Account } from "../../area";
import { sees } from "../../entities";
import type { Ground } from "../../ground";
import type { Asset } from "../company/company";
import { type Machine, MACHINES, stateAt } from "./machines";

export type Estate = ReturnType<typeof createEstate>;

/** The sites with their areas, machines and devices, and the state that each machine is in. */
export function createEstate({ brand, caller, clock, people, company, devices }: Ground) {
  const { tenantId, sites } = people.company;
  // By the names of the first day: a site keeps its machines when it gets another name.
  const siteIds = new Map(sites.map(({ id, name }) => [name, id]));
  const siteOf = (machine: Machine) => siteIds.get(machine.site) ?? "";

  // A site is checked in the shape of a record, with its own id as the customer, so sites and
  // devices pass through the same rule.
  const sitesOf = (account: Account) => sites.filter(({ id }) => sees(account, { tenantId, customerId: id }));
  const machinesOf = (siteId: string) => MACHINES.filter((machine) => siteOf(machine) === siteId);
  const areasOf = (siteId: string) =>
    [...company.assets.values()].filter((area) => area.customerId === siteId);
  // Matches the present name of an area. Without a name, or when no area of the site has it, the
  // result is undefined, which `contents` takes as the site itself. So the standby generator,
  // which has no area, is listed directly under its site, as is a machine whose area has been
  // renamed.
  const areaNamed = (siteId: string, name: string | undefined) =>
    areasOf(siteId).find((area) => area.name === name);

  /** The direct contents of an area, or of the site itself. */
  const contents = (siteId: string, parent?: Asset): object => ({
    areas: areasOf(siteId)
      .filter(({ parentId }) => parentId === (parent?.id ?? ""))
      .map((area) =>
        Object.assign({ id: area.id, name: area.name, kind: area.type }, contents(siteId, area)),
      ),
    assets: machinesOf(siteId)
      .filter((machine) => areaNamed(siteId, machine.area) === parent)
      .map(({ id, name, code, condition }) => ({
        id,
        name,
        code,
        category: condition ? "utility" : "machine",
      })),
  });

  brand.get("/api/estate", (request) => {
    const account = caller(request);
    return request.json({
      sites: sitesOf(account).map(({ id, name }) => {
        // A site without a customer record still appears, with an empty address.
        const { address, city } = company.customers.get(id) ?? {};
        const place = {
          type: id === people.company.customerId ? "factory" : "building",
          address: [address, city].filter(Boolean).join(", "),
        };
        return Object.assign({ id, name, place }, contents(id));
      }),
      devices: [...devices.all.values()]
        .filter(({ record }) => sees(account, record))
        .map(({ record, place, active, attributes }) => ({
          id: record.id,
          name: record.label || record.name,
          code: record.name,
          site: record.customerId || null,
          areaId: areaNamed(record.customerId, place?.room)?.id ?? null,
          profile: record.type,
          model: (attributes.get("device_info")?.value as { model?: string } | undefined)?.model ?? null,
          online: active,
        })),
    });
  });

  brand.get("/api/estate/live", (request) => {
    const machines = sitesOf(caller(request)).flatMap(({ id }) => machinesOf(id));
    const states = machines.map((machine) => [machine.id, { state: stateAt(machine, clock.now()) }] as const);
    return request.json({ assets: Object.fromEntries(states) });
  });

  return {
    sitesOf,
    siteOf,
    machinesOf,
    /** The names of the areas around a machine, from the outermost. */
    pathOf(machine: Machine) {
      // Climbs from the innermost area by `parentId` and puts each name in front. The loop ends at
      // a parent that isn't an asset; a machine without an area gives an empty path.
      const path: string[] = [];
      for (
        let area = areaNamed(siteOf(machine), machine.area);
        area;
        area = company.assets.get(area.parentId)
      )
        path.unshift(area.name);
      return path;
    },
  };
}
