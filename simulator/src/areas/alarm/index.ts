import type { Ground } from "../../ground";
import { createAlarms } from "./alarms";
import { addDemoAlarms } from "./demoAlarms";
import { alarmRoutes } from "./routes";

export type { Alarms } from "./alarms";

/** The alarms of devices and assets, from the first moment to the last comment. */
export function alarmArea(world: Ground) {
  const { people, devices, company } = world;
  const alarms = createAlarms(world);
  addDemoAlarms(world, alarms);
  alarmRoutes(world, people, alarms, (entityType, id) =>
    entityType === "DEVICE"
      ? devices.all.get(id)?.record
      : entityType === "ASSET"
        ? company.assets.get(id)
        : undefined,
  );
  return { alarms };
}
