/*
 * Keeps the escalation policies in a map and offers the routes to list, create, edit and delete
 * them. Creating and editing both end in `save`, which checks the request, writes the change log
 * and only then stores the policy. The map that is returned is the live one, so running
 * escalations see each edit the next time they look.
 */
import type { Context } from "hono";
import { bodyOf, forbidden, notFound } from "../../../area";
import type { Ground } from "../../../ground";
import type { Held } from "../../people/people";
import { changed, isFor, needsOnCall, type Policy } from "./policy";

export type Policies = Map<string, Policy>;

/** The company's escalation policies, in the order in which they were made. */
export function createPolicies(world: Ground): Policies {
  const { brand, caller, random, people, plan, entitlements, changeLog } = world;
  const all: Policies = new Map();
  // Templates are left out of the count, so they take no room from a customer.
  const quota = plan.quota(
    "escalationPolicies",
    5,
    (isOwn) => [...all.values()].filter((one) => !one.isSystemTemplate && isOwn(one)).length,
  );

  // A starting point, not a valid policy: it has neither a name nor steps until a request or the
  // demo supplies them.
  const blank = ({ customerId }: Held): Policy => ({
    id: random.uuid(),
    customerId,
    name: "",
    enabled: true,
    minSeverity: "warning",
    typeMatch: null,
    repeatMin: 0,
    tiers: [],
    siteIds: [],
    areaIds: [],
    isSystemTemplate: false,
  });

  for (const details of demoPolicies(people)) {
    // These don't pass through `changed`, so their values have to keep its rules by themselves.
    const policy = { ...blank(people.company), ...details };
    all.set(policy.id, policy);
  }

  const toChange = (request: Context) => {
    const policy = all.get(request.req.param("id") ?? "");
    // A policy of somebody else is answered as if it didn't exist. Templates are for everybody, so
    // they get past this and are refused as forbidden.
    if (!policy || !isFor(people, caller(request))(policy)) throw notFound();
    if (policy.isSystemTemplate) throw forbidden();
    return policy;
  };

  const note = (request: Context, { id, name }: Policy, action: string, did: string) =>
    changeLog.record({
      entity: "escalationPolicy",
      entityId: id,
      entityName: name,
      action,
      summary: `${did} escalation policy`,
      by: caller(request),
    });

  const save = async (request: Context, before: Policy) => {
    const body = await bodyOf(request);
    const policy = changed(before, body);
    // Asked only when the request brings steps. A policy with on-call steps can thus be switched
    // on or off without the feature.
    if (body.tiers && policy.tiers.some(needsOnCall)) entitlements.demand(caller(request), "module.oncall");
    // Has to run before `all.set`, because a policy that isn't in the map yet is how a creation is
    // recognised. If a request changes both the name and `enabled`, it is noted as "enable" or
    // "disable".
    if (!all.has(policy.id)) note(request, policy, "create", "Created");
    else if (policy.enabled === before.enabled) note(request, policy, "update", "Edited");
    else note(request, policy, policy.enabled ? "enable" : "disable", "Edited");
    // An edited policy keeps its place in the list, as a map doesn't move a key that it already
    // has.
    all.set(policy.id, policy);
    return request.json(policy);
  };

  brand.get("/api/alarms/policies", (request) => {
    const account = caller(request);
    const policies = [...all.values()]
      .filter(isFor(people, account))
      .map((policy) => ({ ...policy, editable: !policy.isSystemTemplate }));
    return request.json({ policies, quota: quota.usage(account) });
  });

  brand.post("/api/alarms/policies", (request) => {
    const account = caller(request);
    // Checked before the body is read, so a full quota is reported even if the policy itself is
    // invalid.
    quota.demandRoom(account);
    return save(request, blank(account));
  });

  brand.put("/api/alarms/policies/:id", (request) => save(request, toChange(request)));

  brand.delete("/api/alarms/policies/:id", (request) => {
    const policy = toChange(request);
    // Runs of this policy no longer find it and end at their next step.
    all.delete(policy.id);
    note(request, policy, "delete", "Deleted");
    return request.json({});
  });

  return all;
}

/**
 * The first is limited to alarms of the company's own customer, the second is switched off, and
 * the third is the template that can't be edited.
 */
const demoPolicies = ({ company, demo }: Ground["people"]): Partial<Policy>[] => [
  {
    name: "Doors of cold rooms",
    minSeverity: "critical",
    typeMatch: "door",
    repeatMin: 30,
    siteIds: [company.customerId],
    tiers: [
      { afterMin: 0, title: "Alarm raised", notify: { site: true } },
      { afterMin: 10, title: "Shift lead", severity: "warning", notify: { people: [demo.demo.id] } },
      { afterMin: 90, title: "Goods at risk", severity: "critical", notify: { site: true, admins: true } },
    ],
  },
  {
    name: "Nights and weekends",
    enabled: false,
    tiers: [
      { afterMin: 5, title: "Wake somebody", notify: { onCall: ["maintenance"] }, channels: ["push", "sms"] },
    ],
  },
  {
    name: "Emergency stops",
    minSeverity: "critical",
    typeMatch: "emergency",
    isSystemTemplate: true,
    tiers: [
      { afterMin: 0, title: "Line stopped", severity: "critical" },
      { afterMin: 60, title: "Still stopped", severity: "critical", notify: { admins: true } },
    ],
  },
];
