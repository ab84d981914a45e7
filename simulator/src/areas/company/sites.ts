import { forbidden, notFound } from "../../area";
import { isAdministrator } from "../../entities";
import type { Ground } from "../../ground";
import type { User } from "../people/people";

export type Sites = ReturnType<typeof sitesArea>["sites"];

/** The sites of the company, and sessions in them. To the platform each site is a customer. */
export function sitesArea({ brand, caller, people, sessions, devices, staff, plan }: Ground) {
  const { company, demo } = people;
  /** Sites, besides their own, that people may work in. */
  const guests = new Map<string, Set<string>>(
    company.sites.map(({ id }) => [id, new Set(id === company.customerId ? [] : [demo.demo.id])]),
  );
  const guestsOf = (siteId: string) => guests.get(siteId) ?? guests.set(siteId, new Set()).get(siteId)!;
  const mayOpen = (user: User, siteId: string) =>
    !isAdministrator(user) &&
    (user.customerId === siteId || staff.manages({ userId: user.id }) || guestsOf(siteId).has(user.id));
  const quota = plan.quota(
    "sites",
    5,
    (isOwn) => company.sites.filter(({ id }) => isOwn({ customerId: id })).length,
  );

  brand.get("/api/company/sites", (request) => {
    const account = caller(request);
    const user = people.userOf(account);
    // People of a home have no sites, and can't see those of others.
    const isInside = isAdministrator(user) || staff.belongs(user);
    const members = isInside ? staff.all() : [];
    const listed = (isInside ? company.sites : []).map(({ id, name }) => ({
      id,
      name,
      isPrimary: id === company.customerId,
      devices: [...devices.all.values()]
        .filter(({ record }) => record.customerId === id)
        .map(({ record }) => ({ id: record.id, name: record.name, label: record.label, type: record.type })),
      people: members.filter(({ customerId }) => customerId === id).map((person) => person.id),
      guests: [...guestsOf(id)],
      canOpen: mayOpen(user, id),
      current: account.customerId === id,
    }));
    return request.json({
      sites: listed,
      limit: quota.usage(account),
      canEdit: staff.manages(account),
      people: Object.fromEntries(
        members.map((person) => [
          person.id,
          {
            homeSiteId: person.customerId,
            siteIds: company.sites.filter(({ id }) => mayOpen(person, id)).map(({ id }) => id),
          },
        ]),
      ),
    });
  });

  // Also renews the session in a site: its token has no refresh token of its own.
  brand.post("/api/company/sites/:id/session", (request) => {
    const user = people.userOf(caller(request));
    const site = company.sites.find(({ id }) => id === request.req.param("id"));
    if (!site) throw notFound();
    if (!mayOpen(user, site.id)) throw forbidden();
    const home = site.id === user.customerId;
    const { token, refreshToken } = sessions.start(user, site.id);
    return request.json({ site: { ...site, home }, token, refreshToken: home ? refreshToken : null });
  });

  const sites = {
    usage: quota.usage,
    /** Gives or withdraws a person's access to a site. */
    setGuest(siteId: string, userId: string, welcome: boolean) {
      if (welcome) guestsOf(siteId).add(userId);
      else guestsOf(siteId).delete(userId);
    },
  };
  return { sites };
}
