import type { Simulator } from "../../area";
import type { People } from "../people/people";

/** What the demo company's plan includes. */
const PLAN = [
  "dash.create",
  "automation.describe",
  "device.control",
  "device.config",
  "device.remote",
  "device.tags",
  "alarm.create",
  "alarm.ack",
  "alarm.clear",
  "alarm.shelve",
  "alarm.assign",
  "alarm.comment",
  "module.maintenance",
  "module.templates",
  "module.apikeys",
  "module.webhooks",
];

export type Entitlements = ReturnType<typeof createEntitlements>;

/** Which features the company's plan, and the company itself, grant to each account. */
export function createEntitlements({ brand, caller }: Simulator, people: People) {
  const granted = new Map<string, readonly string[]>([
    [
      people.demo.viewer.id,
      PLAN.filter((feature) => !feature.startsWith("device.") && feature !== "dash.create"),
    ],
  ]);
  const of = (userId: string) => granted.get(userId) ?? PLAN;

  brand.get("/api/entitlements/me", (request) => {
    const user = people.userOf(caller(request));
    return request.json({
      accountId: user.customerId || people.company.tenantId,
      enforced: user.authority === "CUSTOMER_USER",
      isPlatform: user.authority !== "CUSTOMER_USER",
      demo: true,
      features: of(user.id),
    });
  });

  return {
    has: (userId: string, feature: string) => of(userId).includes(feature),
    grant: (userId: string, features: readonly string[]) => void granted.set(userId, features),
  };
}
