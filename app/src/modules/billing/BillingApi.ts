/*
 * Reads the company's plan from the backend and sends requests for a bigger one. The reply is
 * untyped JSON, so each field is read and checked on its own, and the exported types are derived
 * from the reader's result. A change in what the reader returns therefore changes the types that
 * the page and its cards use.
 */
import { isObject } from "@kestrin/client";
import * as read from "@/utils/read";
import type { KestrinBackend } from "@/utils/services/brand/KestrinBackend";
import { readQuota } from "@/utils/services/brand/quota";

export type Billing = Readonly<ReturnType<typeof readBilling>>;
export type UpgradeChoice = Billing["choices"][number];

export const readBilling = (reply: unknown) => {
  // A reply that isn't an object fails as a whole, but its parts may be absent: without `meters`,
  // a meter reads as 0 used with a limit of -1, meaning none.
  const json = read.objectOrFail(reply);
  const account = read.object(json["account"]);
  const plan = read.object(json["plan"]);
  const paid = read.object(json["subscription"]);
  const meters = read.object(json["meters"]);
  // Kept apart because the choices below are compared with it.
  const planId = read.text(plan["id"]);
  return {
    /** Undefined for users without a company's plan. */
    account: isObject(json["account"])
      ? { name: read.text(account["name"]), enforced: account["enforced"] === true }
      : undefined,
    isStaff: json["staff"] === true,
    /** Whether the user looks after the company's plan. */
    isAdmin: read.object(json["viewer"])["admin"] === true,
    plan: {
      id: planId,
      name: read.text(plan["name"]),
      desc: typeof plan["desc"] === "string" ? plan["desc"] : undefined,
      legacy: plan["legacy"] === true,
    },
    subscription: {
      status: read.oneOf(paid["status"], ["active", "past_due", "cancelled"]),
      priceInr: read.decimal(paid["priceInr"]),
      isYearly: paid["interval"] === "year",
      hasEnded: paid["overdue"] === true || paid["status"] === "past_due",
      currentPeriodEnd: read.time(paid["currentPeriodEnd"]),
    },
    meters: {
      devices: readQuota(meters["devices"]),
      aiCredits: readQuota(meters["aiCredits"]),
      users: readQuota(meters["users"]),
      dashboards: readQuota(meters["dashboards"]),
    },
    aiResetsOn: read.time(read.object(json["ai"])["resetsOn"]),
    /** The plans that can be asked for. */
    choices: read.records(json["plans"], (other) => {
      // Entries without a text id and the present plan are left out. If the present plan has no
      // id, nothing is left out on its account.
      const id = read.text(other["id"]);
      return id && id !== planId ? { id, name: read.asText(other["name"]) ?? id } : undefined;
    }),
  };
};

export const BillingApi = {
  key: ["billing"] as const,

  load: async (backend: KestrinBackend) => readBilling(await backend.get("/api/plan/me")),

  /** `delivered`: it has reached the brand's staff, and isn't only recorded. */
  async requestUpgrade(backend: KestrinBackend, planId: string | undefined, message: string) {
    // Spreading undefined or an empty string adds no key, so a plan that wasn't chosen and an
    // empty message are absent from the body instead of being sent blank.
    const body = { ...(planId && { planId }), ...(message && { message }) };
    const reply = read.object(await backend.post("/api/plan/upgrade-request", body));
    return { delivered: reply["delivered"] === true };
  },
};
