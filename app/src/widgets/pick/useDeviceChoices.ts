/*
 * Picks one of three sources for the choices. `some` comes first: unless it says that it isn't
 * everything, its devices are offered and there is no `onSearch`. Otherwise `found` loads pages
 * that match the search, and `all` takes over if the paged query counts fewer devices than `some`
 * does. Whichever it is, `where` filters here, after loading.
 */
import { useState } from "react";
import { devicesKey } from "@/core/data/devicesKey";
import { useAllDevices } from "@/core/data/useAllDevices";
import { useDevice } from "@/core/data/useDevicesById";
import { usePages } from "@/core/data/usePages";
import { useSomeDevices } from "@/core/data/useSomeDevices";
import { deviceQuery, toDevice } from "@/utils/services/brand/lookUps";
import type { DeviceLite } from "@/utils/services/brand/DeviceLite";
import type { Offer } from "./Choice";

/**
 * The user's devices, to pick one. If there are many, the platform searches and loads them page by page, unless it
 * doesn't know those of other sites.
 */
export const useDeviceChoices = ({
  enabled,
  chosen,
  where = () => true,
}: {
  enabled: boolean;
  /** Offered with the first ones, however far down the list it stands. */
  chosen?: string | undefined;
  where?: ((device: DeviceLite) => boolean) | undefined;
}): Pick<Offer<DeviceLite>, "choices" | "onSearch"> => {
  const some = useSomeDevices({ enabled });
  const [search, setSearch] = useState("");
  const isLong = some.data?.isAll === false;
  const found = usePages({
    key: [...devicesKey, "found", search],
    first: 0,
    async load(page: number, { client }) {
      const query = deviceQuery(100, search);
      const asked = { ...query, pageLink: { ...query.pageLink, page } };
      const { data, hasNext, totalElements } = await client
        .getEntityQueryService()
        .findEntityDataByQuery(asked);
      return { items: data.map(toDevice), next: hasNext ? page + 1 : undefined, totalElements };
    },
    freshFor: 60_000,
    enabled: enabled && isLong,
  });
  // A missing total becomes NaN, which is never smaller, so this stays false until both are known.
  // With 40 found of 55, the full list loads instead. A search finds fewer anyway, so it doesn't
  // count.
  const isPart = search === "" && Number(found.firstPage?.totalElements) < Number(some.data?.total);
  const all = useAllDevices({ enabled: isPart });
  const own = useDevice(isLong && search === "" ? chosen : undefined).data;
  // The chosen device goes first and is dropped from its later place, so that its id doesn't
  // appear twice.
  const offered = own ? found.data && [own, ...found.data.filter(({ id }) => id !== own.id)] : found.data;
  if (isPart) return { choices: { ...all, data: all.data?.filter(where) } };
  return isLong
    ? { choices: { ...found, data: offered?.filter(where) }, onSearch: setSearch }
    : { choices: { ...some, data: some.data?.devices.filter(where) } };
};
