import { useQueryClient } from "@tanstack/react-query";
import { useServices } from "@/core/context/services";
import { useLoad } from "@/core/data/useLoad";
import { isGone, when } from "@/utils/services/failure/failureOf";
import { DeviceApi } from "./DeviceApi";
import { DeviceCapsStore } from "./DeviceCapsStore";

/**
 * @public The query key for data about one device. Not below "devices", so that reloading the list asks no device
 * anything.
 */
export const deviceKey = (id: string, ...what: unknown[]) => ["device", id, ...what] as const;

/** @public The row of a device; null when there is no such device. */
export const useDeviceRow = (id: string, { every }: { every?: number } = {}) =>
  useLoad({
    key: DeviceApi.key(id),
    load: ({ backend }) => DeviceApi.get(backend, id).catch(when(isGone, null)),
    every,
  });

/** @public What a device can do; null when it doesn't say. */
export const useCapabilities = (id: string, { enabled = true } = {}) => {
  const store = DeviceCapsStore.instance(useServices());
  return useLoad({
    key: deviceKey(id, "capabilities"),
    load: async () => (await store.load(id)) ?? null,
    enabled,
  });
};

export const useRefreshDevice = (id: string) => {
  const queries = useQueryClient();
  return () =>
    Promise.all(
      [DeviceApi.key(id), deviceKey(id)].map((queryKey) => queries.invalidateQueries({ queryKey })),
    );
};
