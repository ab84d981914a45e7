import { byName, DeviceLite } from "@/utils/services/brand/DeviceLite";
import type { ListedDevice } from "./ListedDevice";

export type Status = "all" | "online" | "offline" | "attention" | "alarms";

export interface DeviceFilter {
  readonly search: string;
  readonly status: Status;
  readonly tag?: string | undefined;
  /** The room or the group that people look into. */
  readonly within?: { readonly family: "rooms" | "groups"; readonly id: string } | undefined;
}

export const noFilter: DeviceFilter = { search: "", status: "all" };

/** Whether the filter needs data that only the brand backend has. */
export const asksForStanding = ({ status, tag }: Pick<DeviceFilter, "status" | "tag">) =>
  status === "attention" || status === "alarms" || tag !== undefined;

/** Caches a result for as long as its list exists, because going through thousands of devices takes noticeable time. */
const onceForEach = <List extends object, Found>(find: (list: List) => Found) => {
  const found = new WeakMap<List, Found>();
  return (list: List) => {
    if (!found.has(list)) found.set(list, find(list));
    return found.get(list)!;
  };
};

const sortOutSome = (devices: readonly ListedDevice[], search: string, tag: string | undefined) => {
  const byStatus: Record<Status, ListedDevice[]> = {
    all: [],
    online: [],
    offline: [],
    attention: [],
    alarms: [],
  };
  let isKnown = true;
  for (const device of devices) {
    const { active, standing } = device;
    isKnown &&= standing !== undefined;
    if (tag !== undefined && !standing?.tags.includes(tag)) continue;
    if (search && !DeviceLite.matches(device, search)) continue;
    byStatus.all.push(device);
    byStatus[active ? "online" : "offline"].push(device);
    if (standing?.attention.length) byStatus.attention.push(device);
    if (standing?.alarms) byStatus.alarms.push(device);
  }
  return { byStatus, isKnown };
};

const sortOutAll = onceForEach((devices: readonly ListedDevice[]) => sortOutSome(devices, "", undefined));

/** The devices that match a search and a tag, sorted by status in advance, so that a tap on a chip is instant. */
export const sortOut = (devices: readonly ListedDevice[], search: string, tag: string | undefined) =>
  search || tag !== undefined ? sortOutSome(devices, search, tag) : sortOutAll(devices);

const membersIn = onceForEach((devices: readonly ListedDevice[]) => {
  const index = new Map(devices.map(({ id }, at) => [id, at]));
  return onceForEach((ids: readonly string[]) => {
    const isMember = new Uint8Array(devices.length);
    for (const id of ids) {
      const at = index.get(id);
      if (at !== undefined) isMember[at] = 1;
    }
    return devices.filter((_, at) => isMember[at]);
  });
});

/** In the order of the list. */
export const devicesAmong = (devices: readonly ListedDevice[], ids: readonly string[]) =>
  membersIn(devices)(ids);

export const tagsOf = (devices: readonly ListedDevice[]): string[] =>
  [...new Set(devices.flatMap(({ standing }) => standing?.tags ?? []))].toSorted((a, b) =>
    byName({ name: a }, { name: b }),
  );
