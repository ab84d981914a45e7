import type { Ground } from "../../ground";
import { downtime } from "./downtime";
import { createEstate } from "./estate";

/** The company's places, the machines in them, and the time that these lose. */
export function placesArea(world: Ground) {
  downtime(world, createEstate(world));
}
