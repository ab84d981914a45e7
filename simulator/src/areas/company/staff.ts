import { type Account, bodyOf, BrandRefusal, type Simulator } from "../../area";
import { isAdministrator } from "../../entities";
import type { People, User } from "../people/people";
import { NO_LIMIT } from "./plan";

type Role = "owner" | "company_admin" | "member";

export type Staff = ReturnType<typeof createStaff>;

/** Who belongs to the company, and what their role permits. Each `demand…` returns the account or refuses. */
export function createStaff({ controls }: Simulator, people: People) {
  const roles = new Map<string, Role>([
    [people.demo.demo.id, "owner"],
    [people.demo.shiftLead.id, "company_admin"],
  ]);
  const switches = { demoOff: false };

  const belongs = (user: User) =>
    !isAdministrator(user) && people.company.sites.some(({ id }) => id === user.customerId);
  const roleOf = (userId: string) => roles.get(userId) ?? "member";
  const manages = ({ userId }: Pick<Account, "userId">) => roleOf(userId) !== "member";

  const demandMember = (account: Account) => {
    if (!belongs(people.userOf(account))) throw new BrandRefusal(403, "no_account");
    return account;
  };
  const demandManager = (account: Account) => {
    if (!manages(demandMember(account))) throw new BrandRefusal(403, "forbidden");
    return account;
  };
  const demandChange = (account: Account) => {
    demandManager(account);
    if (switches.demoOff) throw new BrandRefusal(403, "demo_off");
    return account;
  };

  // `{demoOff: true}`: the company refuses every change, as a public demo does.
  controls.post("/company", async (request) => {
    switches.demoOff = (await bodyOf(request)).demoOff === true;
    return request.json({});
  });

  return {
    /** The current state in the company's settings. */
    company: { name: people.company.customerName },
    switches,
    all: () => [...people.users.values()].filter(belongs),
    belongs,
    roleOf,
    setRole: (userId: string, role: Role) => void roles.set(userId, role),
    /** The `canEdit` of the replies. */
    manages,
    demandMember,
    /** For what only the owner and the company's admins may read. */
    demandManager,
    /** For their changes. */
    demandChange,
    demandOwner(account: Account) {
      if (roleOf(demandChange(account).userId) !== "owner") throw new BrandRefusal(403, "forbidden");
      return account;
    },
    /** For people and sites, whose refusal is not that of the plan's other quotas. */
    demandRoom(key: "users" | "sites", { used, limit }: { used: number; limit: number }) {
      if (limit > NO_LIMIT && used >= limit) throw new BrandRefusal(402, "limit_reached", { key, limit });
    },
  };
}
