import { attributeIs, attributeKey, entityTypeFilter, type OrvantaClient } from "@kestrin/client";
import type { DeviceLite } from "./DeviceLite";
import { everyRow, queryOf } from "./lookUps";

/**
 * Which of these devices are offline, by id: a short answer, however many devices there are. Undefined if the platform
 * knows other devices than these, because one was added or they belong to several sites.
 */
export const fetchOffline = async (client: OrvantaClient, devices: readonly DeviceLite[]) => {
  const isActive = (active: boolean) => ({ keyFilters: [attributeIs("active", active)] });
  const latestValues = ["active", "lastActivityTime"].map(attributeKey);
  const [offline, online] = await Promise.all([
    everyRow(client, { ...queryOf("DEVICE", [], 1000), ...isActive(false), latestValues }),
    client
      .getEntityQueryService()
      .countEntitiesByQuery({ entityFilter: entityTypeFilter("DEVICE"), ...isActive(true) }),
  ]);
  const known = new Set(devices.map(({ id }) => id));
  const isComplete =
    offline.length + online === known.size && offline.every(({ entityId }) => known.has(entityId.id));
  return isComplete ? new Map(offline.map((row) => [row.entityId.id, row])) : undefined;
};

/** A list of this length is loaded as a whole: the answer is short, and has new names, too. */
const few = 100;

/** The same devices with their current presence, for `renew`. Undefined if the list has to be loaded again. */
export const withPresence = async (client: OrvantaClient, devices: readonly DeviceLite[]) => {
  if (devices.length <= few) return undefined;
  const offline = await fetchOffline(client, devices);
  const asNow = (device: DeviceLite) =>
    device.active === !offline?.has(device.id) ? device : { ...device, active: !device.active };
  return offline && devices.map(asNow);
};
