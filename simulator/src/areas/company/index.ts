import type { Simulator } from "../../area";
import type { SignUp } from "../auth/signUp";
import type { People } from "../people/people";
import { createCompany } from "./company";
import { createCompanyLog } from "./companyLog";
import { createEntitlements } from "./entitlements";
import { estate } from "./estate";
import { createPlan } from "./plan";
import { createStaff } from "./staff";

/** The demo company: its places, its people, and what its plan allows. */
export function companyArea(world: Simulator & { people: People; signUp: SignUp }) {
  const company = createCompany(world, world.people);
  estate(world, world.people, company);
  const staff = createStaff(world, world.people);
  return {
    company,
    staff,
    companyLog: createCompanyLog(world, world.people, staff),
    plan: createPlan(world, world.people),
    entitlements: createEntitlements(world, world.people),
  };
}
