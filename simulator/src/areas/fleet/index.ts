import type { Ground } from "../../ground";
import { createOffice } from "./office";
import { createPlans } from "./plans";
import { createTrackers } from "./trackers";

/** The company's vehicles with their trackers, and what the brand backend stores about them. */
export function fleetArea(world: Ground) {
  const trackers = createTrackers(world);
  const plans = createPlans(world, trackers);
  return { fleet: { trackers, plans, ...createOffice(world, trackers, plans) } };
}
