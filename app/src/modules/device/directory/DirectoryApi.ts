import type { Services } from "@/core/context/services";
import * as read from "@/utils/read";
import { path, quietly, withQuery } from "@/utils/requests";
import { byName } from "@/utils/services/brand/DeviceLite";
import type { KestrinBackend } from "@/utils/services/brand/KestrinBackend";
import { fetchAllDevices } from "@/utils/services/brand/lookUps";
import { fetchDescriptions } from "./descriptions";
import { listedDevice, undescribed, type ListedDevice } from "./ListedDevice";

type Needs = Pick<Services, "client" | "channelNames"> & { backend: Pick<KestrinBackend, "get"> };

const pageSize = 500;
/** So many come with the list. The rows behind them ask for themselves, once they are in view. */
export const describedAtOnce = 400;

/** Undefined when the backend gives fewer than it counts. */
const fromBrand = async (backend: Pick<KestrinBackend, "get">) => {
  const ask = async (page: number) => {
    const reply = read.object(
      await backend.get(withQuery("/api/devices", { status: "all", pageSize, page })),
    );
    return { rows: read.list(reply["devices"] ?? reply["items"]), total: read.whole(reply["total"]) };
  };
  const first = await ask(0);
  const isShort = first.rows.length > 0 && first.rows.length < pageSize;
  const total = first.total ?? (isShort ? first.rows.length : undefined);
  if (total === undefined) return undefined;

  const later = Array.from({ length: Math.ceil(total / pageSize) - 1 }, (_, at) => ask(at + 1));
  const rows = [first, ...(await Promise.all(later))].flatMap((page) => page.rows);
  const found = read.records(rows, listedDevice);
  const devices = [...new Map(found.map((device) => [device.id, device])).values()];
  const malformed = rows.length - found.length;
  return devices.length + malformed >= total ? devices : undefined;
};

export const DirectoryApi = {
  /** Every device of the user, by name. Without the brand backend they come from the platform, with no standing. */
  async list(services: Needs): Promise<ListedDevice[]> {
    const devices: ListedDevice[] =
      (await fromBrand(services.backend).catch(() => undefined))?.toSorted(byName) ??
      (await fetchAllDevices(services.client, quietly)).map((device) => ({ ...device, ...undescribed }));
    const ids = devices.slice(0, describedAtOnce).map(({ id }) => id);
    const descriptions = await fetchDescriptions(services, ids);
    return devices.map((device) => ({ ...device, ...descriptions.get(device.id) }));
  },

  /** The name for everyone in the company. An empty one takes it away. */
  async setLabel(backend: Pick<KestrinBackend, "put">, id: string, label: string) {
    await backend.put(path`/api/devices/${id}/label`, { label });
  },
};
