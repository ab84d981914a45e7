import type { Ground } from "../../ground";
import { createPlans } from "./plans";
import { createTrackers } from "./trackers";

/** The company's vehicles with their trackers, and what the brand backend keeps about them. */
export function fleetArea(world: Ground) {
  const trackers = createTrackers(world);
  return { fleet: { trackers, plans: createPlans(world, trackers) } };
}
