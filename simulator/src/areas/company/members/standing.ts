import { bodyOf, BrandRefusal } from "../../../area";
import type { Ground } from "../../../ground";
import { PRESETS } from "./catalog";
import { givenRole, subjectOf } from "./subject";

/** Roles, ownership, suspension and removal. */
export function standingRoutes(world: Ground) {
  const { brand, people, staff, sessions, secondFactor, entitlements } = world;

  brand.patch("/api/company/users/:id/role", async (request) => {
    const { by, user, note } = subjectOf(world, request);
    staff.demandOwner(by);
    const role = givenRole((await bodyOf(request)).role);
    staff.setRole(user.id, role);
    note(`made ${user.email} a ${role.replace("_", " ")}`);
    return request.json({});
  });

  brand.post("/api/company/ownership", async (request) => {
    const { by, user, note } = subjectOf(world, request, {
      userId: String((await bodyOf(request)).toUserId),
    });
    staff.demandOwner(by);
    if (!user.passwords.length || user.suspended || !user.enabled) throw new BrandRefusal(403, "forbidden");
    staff.setRole(by.userId, "company_admin");
    staff.setRole(user.id, "owner");
    entitlements.grant(user.id, PRESETS.manager);
    note(`handed the company over to ${user.email}`);
    return request.json({});
  });

  brand.patch("/api/company/users/:id/enabled", async (request) => {
    const { user, note } = subjectOf(world, request);
    user.suspended = (await bodyOf(request)).enabled !== true;
    if (user.suspended) sessions.endAllOf(user.id);
    else user.enabled = true;
    note(`${user.suspended ? "suspended" : "restored"} the access of ${user.email}`);
    return request.json({});
  });

  brand.post("/api/company/users/:id/two-factor/reset", (request) => {
    const { user, note } = subjectOf(world, request);
    const reset = secondFactor.isOn(user);
    secondFactor.reset(user);
    if (reset) note(`reset the two-step sign-in of ${user.email}`);
    return request.json({ reset });
  });

  brand.delete("/api/company/users/:id", (request) => {
    const { user, note } = subjectOf(world, request);
    people.users.delete(user.id);
    sessions.endAllOf(user.id);
    note(`removed ${user.email}`);
    return request.json({});
  });
}
