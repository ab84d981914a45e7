import { bodyOf, BrandRefusal } from "../../../area";
import type { Ground } from "../../../ground";
import { companyDefault } from "./catalog";
import { givenRole, subjectOf } from "./subject";

const textOr = (value: unknown, other?: string) => (typeof value === "string" ? value.trim() : other);

/**
 * Invitations to the company. A link is sent again in the same way as at first: by mail, or back to the person who
 * requested it.
 */
export function invitationRoutes(world: Ground, seats: () => { used: number; limit: number }) {
  const { brand, caller, people, staff, entitlements, passwords, companyLog } = world;
  const invitedByLink = new Set<string>();

  brand.post("/api/company/users", async (request) => {
    const by = staff.demandChange(caller(request));
    const body = await bodyOf(request);
    const email = textOr(body.email) ?? "";
    if (!/^[^\s@]+@[^\s@]+\.[^\s@]+$/.test(email)) throw new BrandRefusal(400, "email_invalid");
    const role = givenRole(body.role);
    if (role === "company_admin") staff.demandOwner(by);
    const known = people.byEmail(email);
    if (known) throw new BrandRefusal(409, staff.belongs(known) ? "already_member" : "email_taken");
    const site = people.company.sites.find(({ id }) => id === (body.siteId ?? people.company.customerId));
    if (!site) throw new BrandRefusal(400, "site_unknown");
    staff.demandRoom("users", seats());

    const user = people.add({
      email,
      firstName: textOr(body.firstName),
      lastName: textOr(body.lastName),
      customerId: site.id,
    });
    staff.setRole(user.id, role);
    entitlements.grant(user.id, companyDefault);
    companyLog.record({ by, category: "people", summary: `invited ${email}`, details: [site.name] });
    if (body.sendActivationMail === false) {
      invitedByLink.add(user.id);
      return request.json({ mailed: false, activationLink: passwords.activationLink(user) });
    }
    passwords.sendActivationMail(user);
    return request.json({ mailed: true });
  });

  brand.post("/api/company/users/:id/activation", (request) => {
    const { user, note } = subjectOf(world, request);
    note(`sent ${user.email} a link to set a password`);
    if (invitedByLink.has(user.id) && !user.passwords.length)
      return request.json({ mailed: false, activationLink: passwords.activationLink(user) });
    passwords.sendPasswordMail(user);
    return request.json({ mailed: true });
  });

  brand.delete("/api/company/users/:id/invitation", (request) => {
    const { user, note } = subjectOf(world, request, { ofOwner: new BrandRefusal(409, "owner_uninvite") });
    if (user.passwords.length) throw new BrandRefusal(409, "already_active");
    people.users.delete(user.id);
    note(`cancelled the invitation of ${user.email}`);
    return request.json({});
  });
}
