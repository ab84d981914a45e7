import type { Ground } from "../../../ground";
import type { User } from "../../people/people";
import { accessRoutes, type Guests } from "./access";
import { catalogRoute, companyDefault, PRESETS } from "./catalog";
import { invitationRoutes } from "./invitations";
import { standingRoutes } from "./standing";

const DAY = 86_400_000;

/** The people of the company, for its owner and admins. */
export function membersArea(world: Ground & Guests) {
  const { brand, caller, clock, people, staff, plan, entitlements } = world;
  const seats = plan.quota("users", 20, () => staff.all().length);

  for (const [place, user] of staff.all().entries())
    user.lastLoginTs = clock.now() - (place * place * DAY) / 3;
  entitlements.grant(people.demo.suspended.id, PRESETS.operator);
  const invited = people.add({ email: "noor@kestrin.example", firstName: "Noor", lastName: "Haddad" });
  entitlements.grant(invited.id, companyDefault);

  const personJson = (user: User) => ({
    userId: user.id,
    email: user.email,
    role: staff.roleOf(user.id),
    features: entitlements.of(user.id),
    hasGrant: entitlements.grants.get(user.id) !== companyDefault,
    enabled: user.enabled,
    activated: user.passwords.length > 0,
    lastLoginTs: user.lastLoginTs ?? null,
    suspended: user.suspended,
  });

  brand.get("/api/company/users", (request) =>
    request.json({
      canEdit: staff.manages(staff.demandMember(caller(request))),
      account: { id: people.company.customerId, name: staff.company.name },
      ceiling: { features: entitlements.inPlan() },
      users: staff.all().map(personJson),
      seats: seats.usage(),
    }),
  );

  catalogRoute(world);
  invitationRoutes(world, seats.usage);
  standingRoutes(world);
  accessRoutes(world);
}
