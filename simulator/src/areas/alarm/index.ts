/*
 * Puts the alarm area together and returns its parts for the rest of the simulator. The alarms
 * come first, because everything after them except the policies is built on them. The shelf and
 * the work orders follow, then the demo alarms that use all three, then escalations and rules. The
 * routes are registered at the end.
 */
import type { Ground } from "../../ground";
import { createAlarms } from "./alarms";
import { brandRoutes } from "./brandRoutes";
import { addDemoAlarms } from "./demoAlarms";
import { createEscalations } from "./escalation/escalations";
import { createPolicies } from "./escalation/policies";
import { listRoutes } from "./listRoutes";
import { alarmRoutes } from "./routes";
import { watchRules } from "./rules";
import { createShelf } from "./shelf";
import { createWorkOrders } from "./workOrders";

export type { Alarms } from "./alarms";
export type { Escalations } from "./escalation/escalations";

/** The alarms of devices and assets, from the first moment to the last comment. */
export function alarmArea(world: Ground) {
  const { people, devices, company } = world;
  const alarms = createAlarms(world);
  const shelf = createShelf(world, alarms);
  const orders = createWorkOrders(world, alarms);
  addDemoAlarms(world, { alarms, shelf, orders });
  const policies = createPolicies(world);
  const escalations = createEscalations(world, alarms, shelf, policies);
  const rules = watchRules(world, alarms);

  listRoutes(world, alarms);
  brandRoutes(world, { alarms, shelf, orders });
  // An unknown id and any other entity type both give undefined, which the routes pass on to
  // `reach`.
  alarmRoutes(world, people, alarms, (entityType, id) =>
    entityType === "DEVICE"
      ? devices.all.get(id)?.record
      : entityType === "ASSET"
        ? company.assets.get(id)
        : undefined,
  );
  return {
    alarms,
    alarmShelf: shelf,
    alarmOrders: orders,
    alarmRules: rules,
    escalationPolicies: policies,
    escalations,
  };
}
