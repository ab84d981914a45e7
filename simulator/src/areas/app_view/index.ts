import type { Ground } from "../../ground";
import type { Dashboards } from "../dashboard";
import type { Devices } from "../device/devices";
import { accountOf } from "../people/people";
import { crowded, damaged, factoryFloor, fromTheFuture, roomClimate } from "./demoDesigns";
import { everyTile } from "./everyTile";
import { washPlant } from "./plant";

/** Dashboards that the app draws itself, for the demo site. */
export function appViewArea({
  people,
  devices,
  dashboards,
}: Ground & { devices: Devices; dashboards: Dashboards }) {
  const { customerId } = people.company;
  const add = (title: string, configuration: Record<string, unknown>) => {
    const dashboard = dashboards.create(accountOf(people.demo.admin), { title, configuration });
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
      everyTile: add("Every tile", everyTile(devices)),
    },
  };
}
