import { useQuery, useQueryClient } from "@tanstack/react-query";
import { useEffect, useMemo, useState } from "react";
import { useServices } from "@/core/context/services";
import { devicesKey } from "@/core/data/devicesKey";
import { useIsSilent } from "@/core/data/pageAge";
import { useLoad } from "@/core/data/useLoad";
import { onNetworkChange } from "@/platform/net/network";
import type { ListStart } from "@/utils/services/brand/readBrandDevices";
import { fetchDescription } from "./descriptions";
import { describedAtOnce, DirectoryApi } from "./DirectoryApi";
import { devicesCopy, type ListedDevice } from "./ListedDevice";

export const deviceKeys = {
  /** Also the pickers and the rows of other pages. */
  all: devicesKey,
  list: [...devicesKey, "directory"],
  description: (id: string) => [...devicesKey, "description", id],
  // Not below "devices", so that a refresh of the list asks no device anything.
  power: (id: string) => ["power", id],
} as const;

/**
 * The rows in view update live, unless the websocket is silent. The list reloads for its counts and filters, and for
 * what only the brand backend knows.
 */
const pace = { afterFailure: 10_000, silent: 30_000, usual: 300_000 };
/** Of a row that the list doesn't describe. */
const describedFor = 30_000;

const isLong = (devices: readonly ListedDevice[] | undefined) => (devices?.length ?? 0) > describedAtOnce;

/** Every device of the user. The list is whole, so that a search or a filter asks no server. */
export const useDevices = () => {
  const queries = useQueryClient();
  const [start, setStart] = useState<ListStart<ListedDevice>>();
  const known = queries.getQueryState<ListedDevice[]>(deviceKeys.list);
  const isSilent = useIsSilent();
  const devices = useLoad<readonly ListedDevice[]>({
    key: deviceKeys.list,
    load: (services, signal) =>
      DirectoryApi.list(services, {
        onStart(first) {
          if (!signal.aborted && !queries.getQueryData(deviceKeys.list)) setStart(first);
        },
      }),
    renew: (known, services) =>
      isLong(known) ? DirectoryApi.renew(services, known) : DirectoryApi.list(services, { known }),
    copy: { ...devicesCopy, atOnce: true },
    every: known?.error ? pace.afterFailure : isSilent ? pace.silent : pace.usual,
    freshFor: isLong(known?.data) ? 30_000 : 0,
  });
  if (start && (devices.data || devices.error !== undefined)) setStart(undefined);
  // Also when the network is lost: the load then fails, and the list shows its age.
  useEffect(
    () => onNetworkChange(() => void queries.invalidateQueries({ queryKey: deviceKeys.list })),
    [queries],
  );
  return {
    ...devices,
    /** The first page of a long list, while the others are loading. */
    start,
  };
};

/** A device with its description, which a row far down a long list loads itself. */
export const useDescribed = (device: ListedDevice): ListedDevice => {
  const services = useServices();
  const { data } = useQuery({
    queryKey: deviceKeys.description(device.id),
    queryFn: () => fetchDescription(services, device.id),
    enabled: !device.isDescribed,
    staleTime: describedFor,
    refetchInterval: pace.usual,
    gcTime: describedFor,
    retry: true,
    retryDelay: pace.afterFailure,
  });
  return useMemo(() => (device.isDescribed ? device : { ...device, ...data }), [device, data]);
};

/** For a row with newer live values than the list has: reloads the list, so that its counts and filters match. */
export const useCatchUp = (isBehind: boolean) => {
  const queries = useQueryClient();
  useEffect(() => {
    if (isBehind && !isLong(queries.getQueryData(deviceKeys.list)))
      void queries.invalidateQueries({ queryKey: deviceKeys.list }, { cancelRefetch: false });
  }, [isBehind, queries]);
};
