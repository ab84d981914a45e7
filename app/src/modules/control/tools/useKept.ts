/*
 * Loads the settings that wait for a device, under a key of its own.
 */
import { useServices } from "@/core/context/services";
import { useLoad } from "@/core/data/useLoad";
import { deviceKey } from "@/modules/device/deviceQueries";
import { DeviceSettingsApi } from "@/modules/device/DeviceSettingsApi";
import { isGone, when } from "@/utils/services/failure/failureOf";

export const keptKey = (id: string) => deviceKey(id, "kept settings");

/** The settings that wait for a device. */
export const useKept = (id: string) => {
  const { backend } = useServices();
  return useLoad({
    key: keptKey(id),
    // A failure that `isGone` recognises counts as nothing waiting, so it gives an empty list.
    load: () => DeviceSettingsApi.waiting(backend, id).catch(when(isGone, [])),
  });
};
