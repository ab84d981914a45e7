import type { Context } from "hono";
import { BrandRefusal } from "../../../area";
import type { Ground } from "../../../ground";
import type { LogEntry } from "../logEntry";

/** The person whom a request changes. People can't change their own status, nor that of the owner. */
export function subjectOf(
  { caller, people, staff, companyLog }: Ground,
  request: Context,
  { userId = request.req.param("id") ?? "", ofOwner = new BrandRefusal(403, "forbidden") } = {},
) {
  const by = staff.demandChange(caller(request));
  const user = people.users.get(userId);
  if (!user || !staff.belongs(user)) throw new BrandRefusal(404, "not_found");
  if (user.id === by.userId) throw new BrandRefusal(400, "self");
  if (staff.roleOf(user.id) === "owner") throw ofOwner;
  return {
    by,
    user,
    /** Notes the change in the company's log. */
    note: (summary: string, more?: Partial<LogEntry>) =>
      companyLog.record({ by, category: "people", summary, ...more }),
  };
}

export function givenRole(role: unknown) {
  if (role !== "member" && role !== "company_admin") throw new BrandRefusal(400, "bad_role");
  return role;
}
