/*
 * Fills the demo site with ready-made dashboards and serves the page that one of their tiles
 * embeds. That page is read from disk once, when the module loads, so a missing file stops the
 * import and not a request. The designs are built from the world's devices, except the one from
 * fromTheFuture, and go through a single helper that stores and assigns them. The returned object
 * hands out the stored dashboards by key.
 */
import { readFileSync } from "node:fs";
import type { Ground } from "../../ground";
import type { Dashboards } from "../dashboard";
import { accountOf } from "../people/people";
import { crowded, damaged, factoryFloor, fromTheFuture, roomClimate } from "./demoDesigns";
import { designer } from "./designer";
import { everyTile } from "./everyTile";
import { washPlant } from "./plant";
import { workshop } from "./workshop";

/** A page of the company's own, for the tile that embeds one. */
const SHIFT_BOARD = readFileSync(new URL("everyTile/shifts.html", import.meta.url), "utf8");

/** Dashboards that the app draws itself, for the demo site. */
export function appViewArea(world: Ground & { dashboards: Dashboards }) {
  const { http, origin, clock, people, devices, dashboards } = world;
  designer(world);
  http.get("/intranet/shifts", (request) => request.html(SHIFT_BOARD));
  const { customerId } = people.company;
  // Creates the dashboard under the demo admin's account, then adds the company's customer id to
  // its assigned set. A journey that calls this gets the same owner and assignment as the built-in
  // designs.
  const add = (title: string, configuration: Record<string, unknown>) => {
    const dashboard = dashboards.create(accountOf(people.demo.admin), { title, configuration }, 40);
    dashboard.assigned.add(customerId);
    return dashboard;
  };
  return {
    designs: {
      /** For a journey that needs a design of its own. */
      add,
      factoryFloor: add("Factory floor", factoryFloor(devices)),
      roomClimate: add("Room climate", roomClimate(devices, customerId)),
      washPlant: add("Wash plant", washPlant(devices)),
      tooNew: add("Next year's design", fromTheFuture()),
      damaged: add("Damaged import", damaged(devices)),
      crowded: add("Wall of readings", crowded(devices)),
      everyTile: add("Every tile", everyTile(devices, origin())),
      workshop: add("Workshop", workshop(devices, clock.now())),
    },
  };
}
