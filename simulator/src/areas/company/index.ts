import type { Simulator } from "../../area";
import type { People } from "../people/people";
import { createCompany } from "./company";
import { createEntitlements } from "./entitlements";
import { estate } from "./estate";
import { createPlan } from "./plan";

/** The demo company: its places, and what its plan allows. */
export function companyArea(world: Simulator & { people: People }) {
  const company = createCompany(world, world.people);
  estate(world, world.people, company);
  return { company, plan: createPlan(world), entitlements: createEntitlements(world, world.people) };
}
