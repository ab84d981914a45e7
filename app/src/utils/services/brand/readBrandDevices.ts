import type { JsonObject } from "@kestrin/client";
import * as read from "@/utils/read";
import { withQuery } from "@/utils/requests";
import { clamp } from "@/utils/round";
import { byName, type DeviceLite } from "./DeviceLite";
import type { KestrinBackend } from "./KestrinBackend";

const largestPage = 500;
const pagesAtOnce = 6;

/** The first page of a list that goes on. */
export interface ListStart<Device> {
  readonly devices: readonly Device[];
  readonly total: number | undefined;
}

interface Options<Device> {
  readonly pageSize?: number;
  readonly onStart?: ((start: ListStart<Device>) => void) | undefined;
}

/** Pages arrive in any order, and two devices of one name must not change places from one load to the next. */
const inOrder = (one: DeviceLite, other: DeviceLite) => byName(one, other) || (one.id < other.id ? -1 : 1);

/** One page of the brand backend's devices, unparsed, and the total. */
export const readDeviceRows = (reply: unknown) => {
  const json = read.objectOrFail(reply);
  const rows = read.listIn(json, json["devices"] ? "devices" : "items");
  return { rows, total: read.whole(json["total"]) };
};

/** Every page of the brand backend's devices, by name. Fails, too, when it gives fewer than it counts. */
export const readBrandDevices = async <Device extends DeviceLite>(
  backend: Pick<KestrinBackend, "get">,
  readDevice: (row: JsonObject) => Device | undefined,
  { pageSize: wanted = largestPage, onStart }: Options<Device> = {},
): Promise<Device[]> => {
  const pageSize = Math.min(wanted, largestPage);
  const ids = new Set<string>();
  const devices: Device[] = [];
  let malformed = 0;

  const readPage = async (page: number) => {
    const { rows, total } = readDeviceRows(
      await backend.get(withQuery("/api/devices", { status: "all", pageSize, page })),
    );
    const { length } = rows;
    const found = read.records(rows, readDevice);
    malformed += length - found.length;
    devices.push(...found.filter(({ id }) => !ids.has(id) && ids.add(id)));
    // Sorted after each page, when most of the list is already in order: sorting 10,000 names at once would freeze the
    // screen.
    devices.sort(inOrder);
    return { length, total };
  };

  let last = await readPage(0);
  let [page, known] = [1, 0];
  for (;;) {
    const { length, total } = last;
    const missing = total === undefined ? undefined : total - devices.length - malformed;
    if (missing === undefined ? length < pageSize : missing <= 0) return devices;
    if (devices.length === known) throw new Error("The backend doesn't turn its pages");
    if (page === 1) onStart?.({ devices: [...devices], total });

    known = devices.length;
    const count = clamp(Math.ceil((missing ?? 0) / pageSize), 1, pagesAtOnce);
    last = (await Promise.all(Array.from({ length: count }, () => readPage(page++)))).at(-1)!;
  }
};
