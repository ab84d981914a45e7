import type { Services } from "@/core/context/services";
import { path } from "@/utils/requests";
import type { KestrinBackend } from "@/utils/services/brand/KestrinBackend";
import { fetchAllDevices } from "@/utils/services/brand/lookUps";
import { readBrandDevices, type ListStart } from "@/utils/services/brand/readBrandDevices";
import { fetchDescriptions } from "./descriptions";
import { listedDevice, undescribed, type ListedDevice } from "./ListedDevice";

type Needs = Pick<Services, "client" | "channelNames"> & { backend: Pick<KestrinBackend, "get"> };

/** So many come with the list. The rows behind them ask for themselves, once they are in view. */
export const describedAtOnce = 400;

export const DirectoryApi = {
  /** Every device of the user, by name. Without the brand backend they come from the platform, with no standing. */
  async list(services: Needs, onStart?: (start: ListStart<ListedDevice>) => void): Promise<ListedDevice[]> {
    const devices = await readBrandDevices(services.backend, listedDevice, { onStart }).catch(async () =>
      (await fetchAllDevices(services.client)).map((device) => ({ ...device, ...undescribed })),
    );
    const ids = devices.slice(0, describedAtOnce).map(({ id }) => id);
    const descriptions = await fetchDescriptions(services, ids);
    return devices.map((device) => ({ ...device, ...descriptions.get(device.id) }));
  },

  /** The name for everyone in the company. An empty one takes it away. */
  async setLabel(backend: Pick<KestrinBackend, "put">, id: string, label: string) {
    await backend.put(path`/api/devices/${id}/label`, { label });
  },
};
