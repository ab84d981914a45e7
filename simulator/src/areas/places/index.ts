import type { Ground } from "../../ground";
import { downtime } from "./downtime";
import { createEstate } from "./estate";

/** The company's places, the machines in them, and their downtime. */
export function placesArea(world: Ground) {
  downtime(world, createEstate(world));
}
