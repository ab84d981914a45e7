import type { JsonObject, OrvantaClient } from "@kestrin/client";
import { S } from "@/generated/S";
import * as read from "@/utils/read";
import { quietly } from "@/utils/requests";
import { byName, type DeviceLite } from "./DeviceLite";
import type { KestrinBackend } from "./KestrinBackend";
import { fetchAllDevices } from "./lookUps";

const largestPage = 500;

/**
 * All devices of the user, by name. The brand backend knows those of every site; where it fails or gives less than
 * it counts, the platform is asked. Fails only when that fails too.
 */
export const fetchDevicesEverywhere = async (
  { backend, client }: { backend: KestrinBackend; client: OrvantaClient },
  { pageSize = 300 } = {},
): Promise<DeviceLite[]> =>
  (await fromBrand(backend, Math.min(pageSize, largestPage)).catch(() => undefined)) ??
  fetchAllDevices(client, quietly);

const fromBrand = async (backend: KestrinBackend, pageSize: number): Promise<DeviceLite[] | undefined> => {
  const ids = new Set<string>();
  const devices: DeviceLite[] = [];
  let skipped = 0;
  for (let page = 0; ; page++) {
    const reply = read.object(await backend.get(`/api/devices?status=all&pageSize=${pageSize}&page=${page}`));
    const rows = read.list(reply["devices"] ?? reply["items"]);
    const found = read.records(rows, toDevice);
    const known = devices.length;
    devices.push(...found.filter(({ id }) => !ids.has(id) && ids.add(id)));
    // Page by page, most of it is in order already: 10,000 names sorted at once would freeze the screen.
    devices.sort(byName);
    skipped += rows.length - found.length;

    const total = read.whole(reply["total"]);
    // Nothing new: the end of a list that has no total, or a backend that doesn't turn its pages.
    if (devices.length === known)
      return total === 0 || (total === undefined && known > 0 && rows.length === 0) ? devices : undefined;
    if (total === undefined ? rows.length < pageSize : devices.length + skipped >= total) return devices;
  }
};

const toDevice = (row: JsonObject): DeviceLite | undefined => {
  const id = read.text(row["id"]);
  if (id === undefined) return undefined;
  const code = read.text(row["name"]);
  return {
    id,
    name: read.trimmed(row["label"]) ?? code ?? S.ctDevice,
    code,
    type: read.text(row["type"]) ?? read.text(row["profile"]),
    active: row["online"] === true,
  };
};
