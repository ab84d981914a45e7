import type { Services } from "@/core/context/services";
import { DeviceApi, DeviceRow } from "@/modules/device/DeviceApi";
import * as read from "@/utils/read";
import { withQuery } from "@/utils/requests";
import { byName } from "@/utils/services/brand/DeviceLite";
import { toBrandDevice } from "@/utils/services/brand/fetchDevicesEverywhere";
import { deviceQuery, toDevice } from "@/utils/services/brand/lookUps";

type Needs = Pick<Services, "backend" | "client" | "favourites">;

/** More than are learned. To read on through thousands would slow down whatever people do first. */
const pageSize = 100;

const fromBackend = async ({ backend }: Needs) => {
  const reply = read.object(
    await backend.get(withQuery("/api/devices", { status: "all", pageSize, page: 0 })),
  );
  const rows = reply["devices"] ?? reply["items"];
  const isShort = read.list(rows).length === 0 && (read.whole(reply["total"]) ?? 0) > 0;
  if (!Array.isArray(rows) || isShort) throw new Error("The reply holds no devices");
  return read.records(rows, toBrandDevice);
};

const fromPlatform = async ({ client }: Needs) => {
  const { data } = await client.getEntityQueryService().findEntityDataByQuery(deviceQuery(pageSize));
  return data.map(toDevice);
};

export const lookUpName = ({ backend }: Pick<Needs, "backend">, id: string) =>
  DeviceApi.get(backend, id).then(DeviceRow.title, () => undefined);

/** Ids with their names, favourites first: only so many are learned. */
export const learningOrder = async (needs: Needs) => {
  await needs.favourites.load();
  const devices = await fromBackend(needs).catch(() => fromPlatform(needs));
  const names = new Map(devices.toSorted(byName).map(({ id, name }) => [id, name]));
  const order: [id: string, name: string][] = [];
  for (const id of new Set([...needs.favourites.deviceIds, ...names.keys()]))
    order.push([id, names.get(id) ?? (await lookUpName(needs, id)) ?? ""]);
  return order;
};
