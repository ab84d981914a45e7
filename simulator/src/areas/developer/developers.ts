import { randomBytes } from "node:crypto";
import type { Context } from "hono";
import { BrandRefusal } from "../../area";
import type { Ground } from "../../ground";

/** Who may read, and who may change, what a feature key protects. Each returns the account or refuses. */
export function developers({ caller, entitlements, staff }: Ground, feature: string) {
  const reader = (request: Context) => entitlements.demand(caller(request), feature);
  const writer = (request: Context) => {
    const account = reader(request);
    if (staff.switches.demoOff) throw new BrandRefusal(403, "demo_off");
    return account;
  };
  return { reader, writer };
}

export const newSecret = (start: string) => `${start}_${randomBytes(24).toString("hex")}`;

export function readName(name: unknown) {
  if (typeof name !== "string" || !name.trim()) throw new BrandRefusal(400, "name_required");
  return name.trim();
}
