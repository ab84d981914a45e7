import type { JsonObject, OrvantaClient } from "@kestrin/client";
import { S } from "@/generated/S";
import * as read from "@/utils/read";
import type { DeviceLite } from "./DeviceLite";
import type { KestrinBackend } from "./KestrinBackend";
import { fetchAllDevices } from "./lookUps";
import { readBrandDevices } from "./readBrandDevices";

/**
 * All devices of the user, by name. The brand backend knows those of every site; where it fails or gives less than
 * it counts, the platform is asked. Fails only when that fails too.
 */
export const fetchDevicesEverywhere = async (
  { backend, client }: { backend: KestrinBackend; client: OrvantaClient },
  { pageSize = 300 } = {},
): Promise<DeviceLite[]> =>
  readBrandDevices(backend, toBrandDevice, { pageSize }).catch(() => fetchAllDevices(client));

export const toBrandDevice = (row: JsonObject): DeviceLite | undefined => {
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
