/*
 * Sets up the alarms for a simulator whose areas are passed in one by one, and returns them for
 * the other areas. The alarms are created first, then filled with demo alarms, and then opened to
 * requests.
 */
import type { Simulator } from "../../area";
import type { Audit } from "../audit";
import type { CompanyArea } from "../company";
import type { Devices } from "../devices/devices";
import type { Notifications } from "../notifications";
import type { People } from "../people";
import { createAlarms } from "./alarms";
import { addDemoAlarms } from "./demoAlarms";
import { alarmRoutes } from "./routes";

export type { Alarms } from "./alarms";

/** The alarms of devices and assets, from the first moment to the last comment. */
export function alarmsArea(
  simulator: Simulator,
  people: People,
  audit: Audit,
  notifications: Notifications,
  { assets }: CompanyArea,
  devices: Devices,
) {
  const area = createAlarms(simulator, people, audit, notifications);
  addDemoAlarms(area, devices, people, simulator.random, simulator.clock.now());
  // Finds only devices and assets; for any other entity type the result is undefined, as for an
  // unknown id.
  alarmRoutes(simulator, people, area, (entityType, id) =>
    entityType === "DEVICE"
      ? devices.all.get(id)?.record
      : entityType === "ASSET"
        ? assets.get(id)
        : undefined,
  );
  return area;
}
