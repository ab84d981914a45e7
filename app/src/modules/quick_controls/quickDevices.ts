import * as read from "@/utils/read";
import type { DeviceLite } from "@/utils/services/brand/DeviceLite";

/** An id without a device is left out. */
export const inFavouriteOrder = <Device extends DeviceLite>(
  devices: readonly Device[],
  ids: readonly string[],
): Device[] => {
  const byId = new Map(devices.map((device) => [device.id, device]));
  return ids.flatMap((id) => byId.get(id) ?? []);
};

/** The devices of the directory's offline copy, then those that only the local network knows. */
export const lastKnownDevices = (
  copy: unknown,
  local: readonly (readonly [id: string, endpoint: { readonly name: string }])[],
): DeviceLite[] => {
  const byId = new Map<string, DeviceLite>();
  for (const stored of read.objects(copy)) {
    const id = read.asText(stored["id"]);
    if (id) byId.set(id, { id, name: read.asText(stored["name"]) ?? "", active: stored["active"] === true });
  }
  for (const [id, { name }] of local)
    if (!byId.has(id)) byId.set(id, { id, name: name || id, active: false });
  return [...byId.values()];
};
