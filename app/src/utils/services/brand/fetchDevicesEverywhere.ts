import type { JsonObject, OrvantaClient } from "@kestrin/client";
import { S } from "@/generated/S";
import * as read from "@/utils/read";
import { path, withQuery } from "@/utils/requests";
import { isMissing, when } from "../failure/failureOf";
import { byName, type DeviceLite } from "./DeviceLite";
import type { KestrinBackend } from "./KestrinBackend";
import { fetchAllDevices, fetchDevices, fetchDevicesById } from "./lookUps";
import { readBrandDevices, readDeviceRows } from "./readBrandDevices";

interface Needs {
  readonly backend: Pick<KestrinBackend, "get">;
  readonly client: OrvantaClient;
}

/**
 * All devices of the user, by name. The brand backend knows those of every site; if it fails or returns fewer than it
 * counts, the platform is asked. Rejects only if that fails, too.
 */
export const fetchDevicesEverywhere = async (
  { backend, client }: Needs,
  { pageSize = 300 } = {},
): Promise<DeviceLite[]> =>
  readBrandDevices(backend, toBrandDevice, { pageSize }).catch(() => fetchAllDevices(client));

/** The first devices of the user by name, whether these are all of them, and the total if it is known. */
export const fetchSomeDevices = async ({ backend, client }: Needs, most = 100) => {
  const fromBackend = async () => {
    const address = withQuery("/api/devices", { status: "all", pageSize: most, page: 0 });
    const { rows, total: counted } = readDeviceRows(await backend.get(address));
    const { length } = rows;
    const total = counted ?? (length < most ? length : Infinity);
    if (length === 0 && total > 0) throw new Error("The reply holds no devices");
    return {
      devices: read.records(rows, toBrandDevice).toSorted(byName),
      isAll: length >= total,
      total: counted,
    };
  };
  const fromPlatform = async () => {
    const devices = await fetchDevices(client, { pageSize: most });
    return { devices, isAll: devices.length < most, total: undefined };
  };
  return fromBackend().catch(fromPlatform);
};

/** These devices by id, as far as people may see them. Those of other sites only the brand backend knows. */
export const fetchDevicesAnywhere = async ({ backend, client }: Needs, ids: readonly string[]) => {
  const found = new Map((await fetchDevicesById(client, ids)).map((device) => [device.id, device]));
  const look = async (id: string) => {
    const asked = backend.get(path`/api/devices/${id}`);
    const reply = await asked.then(read.objectOrFail, when<JsonObject>(isMissing, {}));
    const device = toBrandDevice(read.object(reply["device"])) ?? toBrandDevice(reply);
    if (device) found.set(id, device);
  };
  await Promise.all(ids.filter((id) => !found.has(id)).map(look));
  return found;
};

const toBrandDevice = (row: JsonObject): DeviceLite | undefined => {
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
