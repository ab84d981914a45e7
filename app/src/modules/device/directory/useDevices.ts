import { attributeIs, entityTypeFilter } from "@kestrin/client";
import { usePrefetchQuery, useQuery, useQueryClient } from "@tanstack/react-query";
import { useMemo, useSyncExternalStore } from "react";
import { useServices, type Services } from "@/core/context/services";
import { hasNetwork, onNetworkChange } from "@/platform/network";
import { byName, DeviceLite } from "@/utils/services/brand/DeviceLite";
import { deviceQuery, listedDevice, pageSize, readStoredDevices, type ListedDevice } from "./ListedDevice";
import { outputCount } from "../outputs";

interface DevicePage {
  /** What was looked for. */
  readonly search: string;
  readonly devices: readonly ListedDevice[];
  /** Of all pages together. */
  readonly total: number;
}

/** The page tells of a failure itself. */
const quietly = { ignoreErrors: true, ignoreLoading: true };
const freshFor = 60_000;
const tryAgainAfter = 10_000;

export const deviceKeys = {
  all: ["devices"],
  page: (search: string, page: number) => ["devices", "page", search, page],
  online: ["devices", "online"],
  stored: ["stored devices"],
  // Of one device; a refresh of the list asks no device anything.
  power: (id: string) => ["power", id],
  outputs: (id: string) => ["outputs", id],
  channelNames: (id: string) => ["channel names", id],
} as const;

const devicePage = (services: Services, search: string, page: number) => ({
  queryKey: deviceKeys.page(search, page),
  queryFn: async (): Promise<DevicePage> => {
    const { client, cloudStatus, offlineCache, channelNames } = services;
    try {
      const query = deviceQuery(search, page);
      const found = await client.getEntityQueryService().findEntityDataByQuery(query, quietly);
      const devices = found.data.map(listedDevice);
      // What fits one page can follow the names that people read.
      if (found.totalElements <= pageSize) devices.sort(byName);
      if (page === 0 && !search) void offlineCache.put("devices", devices);
      // A tap on a switch then needn't wait to learn whether it has to ask first.
      const switches = devices.filter((device) => outputCount(device) > 0).map(({ id }) => id);
      void channelNames.load(switches).catch(() => undefined);
      return { search, devices, total: found.totalElements };
    } catch (error) {
      cloudStatus.reportFailure();
      throw error;
    }
  },
  staleTime: freshFor,
  retry: page > 0,
  retryDelay: tryAgainAfter,
});

const useHasNetwork = () => useSyncExternalStore(onNetworkChange, hasNetwork);

/** Puts the list of the last time in place, with its age. False until that is done, a few milliseconds long. */
const useStoredDevices = () => {
  const { offlineCache } = useServices();
  const queries = useQueryClient();
  const { isFetched } = useQuery({
    queryKey: deviceKeys.stored,
    queryFn: async () => {
      const stored = await offlineCache.get("devices");
      const devices = readStoredDevices(stored?.data);
      const first = deviceKeys.page("", 0);
      if (stored && devices.length > 0 && !queries.getQueryData(first))
        queries.setQueryData<DevicePage>(
          first,
          { search: "", devices, total: devices.length },
          { updatedAt: Number(stored.at) },
        );
      return true;
    },
    staleTime: Infinity,
  });
  return isFetched;
};

/**
 * The devices of the user, or those that a search finds. A list that fits one page is there as a whole and is
 * searched right here. Of a longer one only the length is known: its rows ask for their own page.
 */
export const useDevices = (search: string) => {
  const services = useServices();
  const queries = useQueryClient();
  const isReady = useStoredDevices();
  const first = useQuery({
    ...devicePage(services, "", 0),
    enabled: isReady,
    // Asked for again at every visit, behind what is known.
    staleTime: 0,
    refetchOnReconnect: true,
    refetchOnWindowFocus: true,
    refetchInterval: ({ state }) => (state.status === "error" ? tryAgainAfter : false),
  });
  const isConnected = useHasNetwork();
  const isWhole = first.data !== undefined && first.data.total <= first.data.devices.length;
  const found = useQuery({
    ...devicePage(services, search, 0),
    enabled: search !== "" && first.data !== undefined && !isWhole,
    // What was found before stays in view until the answer comes.
    placeholderData: (before) => before ?? first.data,
  });
  const shown = search && !isWhole ? found : first;

  const devices = useMemo((): readonly (ListedDevice | undefined)[] | undefined => {
    if (isWhole) return first.data?.devices.filter((device) => DeviceLite.matches(device, search));
    return shown.data && Array.from({ length: shown.data.total });
  }, [isWhole, first.data, shown.data, search]);

  return {
    devices,
    /** What `devices` answer; behind `search` while that is under way. */
    answered: shown.data?.search ?? "",
    /** Nothing to show yet, and it isn't known whether there will be. */
    isStarting: !isReady,
    failed: devices === undefined && shown.isError,
    total: first.data?.total,
    /** When the list was last known to be right; undefined while it is. */
    lastKnown: (first.isError || !isConnected) && first.data ? first.dataUpdatedAt : undefined,
    refresh: () => queries.invalidateQueries({ queryKey: deviceKeys.all }),
  };
};

/** The device at a place of a list that is too long for one page. The next page comes before its rows do. */
export const useDeviceAt = (search: string, index: number): ListedDevice | undefined => {
  const services = useServices();
  const page = Math.floor(index / pageSize);
  const { data } = useQuery(devicePage(services, search, page));
  const isLate = index % pageSize >= pageSize / 2;
  const hasNext = data !== undefined && (page + 1) * pageSize < data.total;
  // The page of this row itself is on its way already: asking for it again does nothing.
  usePrefetchQuery(devicePage(services, search, isLate && hasNext ? page + 1 : page));
  return data?.devices[index % pageSize];
};

export const useOnlineCount = (): number | undefined => {
  const { client } = useServices();
  const queries = useQueryClient();
  const query = { entityFilter: entityTypeFilter("DEVICE"), keyFilters: [attributeIs("active", true)] };
  const isConnected = useHasNetwork();
  const { data, isError } = useQuery({
    queryKey: deviceKeys.online,
    queryFn: async () => {
      try {
        return await client.getEntityQueryService().countEntitiesByQuery(query, quietly);
      } catch (error) {
        // Nor is anything new heard of the list: asked for again, it tells its age.
        void queries.invalidateQueries({ queryKey: deviceKeys.page("", 0) });
        throw error;
      }
    },
    refetchInterval: 15_000,
  });
  return isError || !isConnected ? undefined : data;
};
