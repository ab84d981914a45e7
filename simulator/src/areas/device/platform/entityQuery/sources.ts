/*
 * Presents devices, areas and customers in the one shape that entity queries work on. Each source
 * is a function that maps the live collection anew when called. Containment is worked out by
 * climbing from a room through its parents, and filters use it to find entities inside another
 * one.
 */
import type { Business } from "../../../company/company";
import type { Device } from "../../device";
import { latest } from "../../history";
import type { Queryable } from "./queryable";

const fieldsOf = (entity: object) => (name: string) => (entity as Record<string, unknown>)[name];

/** Everything that entity queries can find: devices, the areas that they stand in, and customers. */
export function sources(
  devices: ReadonlyMap<string, Device>,
  { assets, customers }: Business,
): (() => Queryable[])[] {
  /** The customer, and the room with every area around it. */
  const around = (customerId: string, isRoom: (asset: { id: string; name: string }) => boolean) => {
    const ids = [customerId];
    let area = [...assets.values()].find((asset) => asset.customerId === customerId && isRoom(asset));
    // Climbs until a parent id is not found in the map, so the chain must not loop. A room R in a
    // site S of customer C gives C, R, S.
    while (area) {
      ids.push(area.id);
      area = assets.get(area.parentId);
    }
    return ids;
  };

  const device = (one: Device): Queryable => ({
    entityType: "DEVICE",
    id: one.record.id,
    tenantId: one.record.tenantId,
    customerId: one.record.customerId,
    // A getter, so the climb runs only when a filter asks what contains the device.
    get within() {
      return around(one.record.customerId, ({ name }) => name === one.place?.room);
    },
    field: fieldsOf(one.record),
    attribute(key, scope) {
      const found = one.attributes.get(key, scope);
      return found && { ts: found.lastUpdateTs, value: found.value };
    },
    latest(key) {
      const point = latest(one, key);
      return point && { ts: point[0], value: point[1] };
    },
  });

  return [
    () => [...devices.values()].map(device),
    () =>
      [...assets.values()].map((asset) => ({
        ...asset,
        entityType: "ASSET",
        within: around(asset.customerId, ({ id }) => id === asset.parentId),
        field: fieldsOf(asset),
      })),
    () =>
      [...customers.values()].map((customer) => ({
        ...customer,
        entityType: "CUSTOMER",
        within: [],
        field: fieldsOf({ ...customer, name: customer.title }),
      })),
  ];
}
