import type { OrvantaClient } from "@kestrin/client";
import type { Services } from "@/core/context/services";
import { allPages } from "@/utils/allPages";
import { path } from "@/utils/requests";
import { fetchOffline } from "@/utils/services/brand/fetchOffline";
import type { KestrinBackend } from "@/utils/services/brand/KestrinBackend";
import { fetchAllDevices } from "@/utils/services/brand/lookUps";
import { readBrandDevices, type ListStart } from "@/utils/services/brand/readBrandDevices";
import { DeviceApi } from "../DeviceApi";
import { fetchDescriptions } from "./descriptions";
import { listedDevice, ofRow, undescribed, type ListedDevice } from "./ListedDevice";

type Needs = Pick<Services, "client" | "channelNames"> & { backend: Pick<KestrinBackend, "get"> };

const alarmsOfEach = async (client: OrvantaClient) => {
  const load = (page: number) => {
    const pageLink = {
      page,
      pageSize: 500,
      sortOrder: { property: "createdTime", direction: "DESC" },
    } as const;
    return client.getAlarmService().getAllAlarmsV2({ pageLink, statusList: ["ACTIVE"] });
  };
  const counts = new Map<string, number>();
  for (const { originator } of await allPages(load, ({ id }) => id?.id))
    if (originator) counts.set(originator.id, (counts.get(originator.id) ?? 0) + 1);
  return counts;
};

/** To ask for more one by one would take longer than to load the list. */
const mostAnew = 40;

/** How many devices are described with the list. Rows further down load their description once they are in view. */
export const describedAtOnce = 400;

export const DirectoryApi = {
  /** Every device of the user, by name. Without the brand backend they come from the platform, without `standing`. */
  async list(
    services: Needs,
    {
      known = [],
      onStart,
    }: { known?: readonly ListedDevice[]; onStart?: (start: ListStart<ListedDevice>) => void } = {},
  ): Promise<ListedDevice[]> {
    const devices = await readBrandDevices(services.backend, listedDevice, { onStart }).catch(async () =>
      (await fetchAllDevices(services.client)).map((device) => ({ ...device, ...undescribed })),
    );
    const ids = devices.slice(0, describedAtOnce).map(({ id }) => id);
    const before = new Map(known.map((device) => [device.id, device]));
    const descriptions = await fetchDescriptions(services, ids, before);
    return devices.map((device) => ({ ...device, ...descriptions.get(device.id) }));
  },

  /**
   * Renews a long list by loading only the devices that have gone online or offline, or whose alarms have changed.
   * All else reaches the rows live. Undefined if the whole list has to be loaded again.
   */
  async renew(services: Needs, known: readonly ListedDevice[]): Promise<readonly ListedDevice[] | undefined> {
    const { backend, client } = services;
    // These were loaded while the brand backend was unreachable.
    if (known.some(({ standing }) => !standing)) return undefined;
    const [offline, alarms] = await Promise.all([fetchOffline(client, known), alarmsOfEach(client)]);
    const ids = known
      .filter(
        ({ id, active, standing }) =>
          active === offline?.has(id) || (standing?.alarms ?? 0) !== (alarms.get(id) ?? 0),
      )
      .map(({ id }) => id);
    if (!offline || ids.length > mostAnew) return undefined;
    const first = known.slice(0, describedAtOnce).map(({ id }) => id);
    const [rows, descriptions] = await Promise.all([
      Promise.all(ids.map((id) => DeviceApi.get(backend, id))),
      fetchDescriptions(
        services,
        [...new Set([...first, ...ids])],
        new Map(known.map((device) => [device.id, device])),
      ),
    ]);
    const anew = new Map(rows.map((row) => [row.id, ofRow(row)]));
    return known.map((device) => {
      const [row, description] = [anew.get(device.id), descriptions.get(device.id)];
      return row || description ? { ...device, ...row, type: device.type, ...description } : device;
    });
  },

  /** The name for everyone in the company. An empty one takes it away. */
  async setLabel(backend: Pick<KestrinBackend, "put">, id: string, label: string) {
    await backend.put(path`/api/devices/${id}/label`, { label });
  },
};
