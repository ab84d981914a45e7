import type { Services } from "@/core/context/services";
import { DeviceApi, DeviceRow } from "@/modules/device/DeviceApi";
import { fetchSomeDevices } from "@/utils/services/brand/fetchDevicesEverywhere";

type Needs = Pick<Services, "backend" | "client" | "favourites">;

/** A limit, because reading thousands of devices would slow down whatever people do first. */
const most = 100;

export const lookUpName = ({ backend }: Pick<Needs, "backend">, id: string) =>
  DeviceApi.get(backend, id).then(DeviceRow.title, () => undefined);

/** Ids with their names, favourites first: only so many are learned. */
export const learningOrder = async (needs: Needs) => {
  await needs.favourites.load();
  const { devices } = await fetchSomeDevices(needs, most);
  const names = new Map(devices.map(({ id, name }) => [id, name]));
  const order: [id: string, name: string][] = [];
  for (const id of new Set([...needs.favourites.deviceIds, ...names.keys()]))
    order.push([id, names.get(id) ?? (await lookUpName(needs, id)) ?? ""]);
  return order;
};
