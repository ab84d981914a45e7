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

/** Whether only the brand backend can answer it. */
export const asksForStanding = ({ status, tag }: Pick<DeviceFilter, "status" | "tag">) =>
  status === "attention" || status === "alarms" || tag !== undefined;

/** Those that a search and a tag leave, under each status: a tap on a chip then has nothing to work out. */
export const sortOut = (devices: readonly ListedDevice[], search: string, tag: string | undefined) => {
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

const places = new WeakMap<readonly ListedDevice[], Map<string, number>>();

/** In the order of the list. Its index is made once, for every room and group. */
export const devicesAmong = (devices: readonly ListedDevice[], ids: readonly string[]) => {
  const index = places.get(devices) ?? new Map(devices.map(({ id }, at) => [id, at]));
  places.set(devices, index);
  const isMember = new Uint8Array(devices.length);
  for (const id of ids) {
    const at = index.get(id);
    if (at !== undefined) isMember[at] = 1;
  }
  return devices.filter((_, at) => isMember[at]);
};

export const tagsOf = (devices: readonly ListedDevice[]): string[] =>
  [...new Set(devices.flatMap(({ standing }) => standing?.tags ?? []))].toSorted((a, b) =>
    byName({ name: a }, { name: b }),
  );
