import type { DeviceLite } from "@/utils/services/brand/DeviceLite";
import { fetchDevicesEverywhere } from "@/utils/services/brand/fetchDevicesEverywhere";
import { withPresence } from "@/utils/services/brand/fetchOffline";
import { devicesKey } from "./devicesKey";
import { useLoad } from "./useLoad";

export const allDevicesKey = [...devicesKey, "everywhere"] as const;

/** Every device of the user, by name: one list that all pages and pickers share. */
export const useAllDevices = ({ enabled = true } = {}) =>
  useLoad<readonly DeviceLite[]>({
    key: allDevicesKey,
    load: (services) => fetchDevicesEverywhere(services, { pageSize: 500 }),
    renew: (known, services) => withPresence(services.client, known),
    freshFor: 60_000,
    enabled,
  });
