import { byName, DeviceLite } from "@/utils/services/brand/DeviceLite";
import type { ListedDevice } from "./ListedDevice";

const tests = {
  all: () => true,
  online: ({ active }) => active,
  offline: ({ active }) => !active,
  attention: ({ standing }) => (standing?.attention.length ?? 0) > 0,
  alarms: ({ standing }) => (standing?.alarms ?? 0) > 0,
} satisfies Record<string, (device: ListedDevice) => boolean>;

export type Status = keyof typeof tests;

export interface DeviceFilter {
  readonly search: string;
  readonly status: Status;
  readonly tag?: string | undefined;
  /** The room or the group that people look into. */
  readonly within?: { readonly family: "rooms" | "groups"; readonly id: string } | undefined;
}

export const noFilter: DeviceFilter = { search: "", status: "all" };

/** Whether only the brand backend can answer it. */
export const asksForStanding = ({ status, tag }: DeviceFilter) =>
  status === "attention" || status === "alarms" || tag !== undefined;

/** What the filter finds, and how many each status would. */
export const findDevices = (devices: readonly ListedDevice[], { search, status, tag }: DeviceFilter) => {
  const candidates = devices.filter(
    (device) =>
      (tag === undefined || device.standing?.tags.includes(tag)) &&
      (!search || DeviceLite.matches(device, search)),
  );
  const count = (one: Status) => candidates.filter(tests[one]).length;
  const isKnown = devices.every(({ standing }) => standing);
  const counts: Readonly<Record<Status, number | undefined>> = {
    all: candidates.length,
    online: count("online"),
    offline: count("offline"),
    attention: isKnown ? count("attention") : undefined,
    alarms: isKnown ? count("alarms") : undefined,
  };
  return { found: candidates.filter(tests[status]), counts, isKnown };
};

export const devicesAmong = (devices: readonly ListedDevice[], ids: readonly string[]) => {
  const wanted = new Set(ids);
  return devices.filter(({ id }) => wanted.has(id));
};

export const tagsOf = (devices: readonly ListedDevice[]): string[] =>
  [...new Set(devices.flatMap(({ standing }) => standing?.tags ?? []))].toSorted((a, b) =>
    byName({ name: a }, { name: b }),
  );
