import { bodyOf, BrandRefusal } from "../../../area";
import type { Ground } from "../../../ground";
import { listOf } from "../../../json";
import { subjectOf } from "./subject";

export interface Guests {
  readonly sites: { setGuest(siteId: string, userId: string, welcome: boolean): void };
}

/** Which features a person may use, and which sites they can open. */
export function accessRoutes(world: Ground & Guests) {
  const { brand, people, staff, entitlements, sites } = world;

  brand.put("/api/company/users/:id/grant", async (request) => {
    const { user, note } = subjectOf(world, request);
    const wanted = listOf((await bodyOf(request)).features).map(String);
    const dropped = wanted.filter((key) => !entitlements.inPlan().includes(key));
    const before = entitlements.of(user.id);
    const after = wanted.filter((key) => !dropped.includes(key));
    entitlements.grant(user.id, (key) => after.includes(key));
    const details = [
      ...after.filter((key) => !before.includes(key)).map((key) => `Added ${key}`),
      ...before.filter((key) => !after.includes(key)).map((key) => `Removed ${key}`),
    ];
    note(`changed the access of ${user.email}`, { category: "access", details });
    return request.json({ dropped });
  });

  brand.put("/api/company/users/:id/sites", async (request) => {
    const { user, note } = subjectOf(world, request);
    if (staff.manages({ userId: user.id })) throw new BrandRefusal(400, "admin_all_sites");
    const wanted = listOf((await bodyOf(request)).siteIds);
    const others = people.company.sites.filter(({ id }) => id !== user.customerId);
    for (const { id } of others) sites.setGuest(id, user.id, wanted.includes(id));
    const details = others.filter(({ id }) => wanted.includes(id)).map(({ name }) => name);
    note(`changed the sites of ${user.email}`, { category: "access", details });
    return request.json({});
  });
}
