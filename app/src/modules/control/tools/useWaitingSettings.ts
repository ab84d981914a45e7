/*
 * Loads a device's waiting settings for the control page and the sheet that cancels them; a
 * failure matching `isGone` gives an empty list.
 */
import { useLoad } from "@/core/data/useLoad";
import { deviceKey } from "@/modules/device/deviceQueries";
import { DeviceSettingsApi } from "@/modules/device/DeviceSettingsApi";
import { isGone, when } from "@/utils/services/failure/failureOf";

export const waitingSettingsKey = (id: string) => deviceKey(id, "waiting settings");

export const useWaitingSettings = (id: string) =>
  useLoad({
    key: waitingSettingsKey(id),
    load: ({ backend }) => DeviceSettingsApi.waiting(backend, id).catch(when(isGone, [])),
  });
