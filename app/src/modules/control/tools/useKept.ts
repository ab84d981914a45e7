import { useServices } from "@/core/context/services";
import { useLoad } from "@/core/data/useLoad";
import { deviceKey, nullIfMissing } from "@/modules/device/deviceQueries";
import { DeviceSettingsApi } from "@/modules/device/DeviceSettingsApi";

export const keptKey = (id: string) => deviceKey(id, "kept settings");

/** The settings that wait for a device. */
export const useKept = (id: string) => {
  const { backend } = useServices();
  return useLoad({
    key: keptKey(id),
    load: async () => (await DeviceSettingsApi.waiting(backend, id).catch(nullIfMissing)) ?? [],
  });
};
