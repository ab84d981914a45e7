import { type Account, badRequest, bodyOf, BrandRefusal, type Simulator } from "../../area";
import { isAdministrator } from "../../entities";
import { listOf } from "../../json";
import type { People } from "../people/people";

const PLAN = [
  "dash.create",
  "automation.describe",
  "device.control",
  "device.config",
  "device.remote",
  "device.tags",
  "device.section.outputs",
  "device.section.inputs",
  "device.section.counters",
  "device.section.geofence",
  "device.section.sms_notify",
  "device.section.call",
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

/** Whether somebody has a feature key. */
export type Grant = (feature: string) => boolean;

/** Which features the company's plan, and the company itself, grant to each account. */
export function createEntitlements({ brand, controls, caller }: Simulator, people: People) {
  const included = new Set(PLAN);
  const withheld = new Map<string, ReadonlySet<string>>();
  const grants = new Map<string, Grant>();
  /** Until the company grants something itself, the permissions in the user's record apply to devices. */
  const inherited = (userId: string, feature: string) => {
    const [area, right = "", section = ""] = feature.split(".");
    if (area !== "device" || !["control", "config", "section"].includes(right)) return true;
    const { device, deviceSections } = people.rightsOf(people.userOf({ userId })) ?? {};
    return (section ? deviceSections?.[section] : device?.[right]) === true;
  };
  const of = (userId: string) =>
    [...included].filter(
      (feature) =>
        (grants.get(userId)?.(feature) ?? inherited(userId, feature)) && !withheld.get(userId)?.has(feature),
    );
  const has = (account: Account, feature: string) =>
    isAdministrator(account) || of(account.userId).includes(feature);
  const withhold = (userId: string, ...features: string[]) =>
    void withheld.set(userId, new Set([...(withheld.get(userId) ?? []), ...features]));

  withhold(people.demo.viewer.id, "dash.create", "device.remote", "device.tags");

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

  // `{email, features}`: takes these feature keys from an account.
  controls.post("/withhold", async (request) => {
    const { email, features } = await bodyOf(request);
    const user = people.byEmail(String(email));
    if (!user) throw badRequest("Nobody has this address");
    withhold(user.id, ...listOf(features).map(String));
    return request.json({});
  });

  return {
    has,
    withhold,
    of,
    inPlan: () => [...included],
    grants,
    /** Replaces all features that the account had. */
    grant(userId: string, grant: Grant) {
      grants.set(userId, grant);
      withheld.delete(userId);
    },
    /** Adds feature keys to the plan. */
    include(...features: string[]) {
      for (const feature of features) included.add(feature);
    },
    /** The account, or a 403 refusal if it lacks the feature. Administrators have every one. */
    demand(account: Account, feature: string) {
      if (!has(account, feature)) throw new BrandRefusal(403, "feature_not_entitled", { feature });
      return account;
    },
  };
}
