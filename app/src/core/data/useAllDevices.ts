import { useServices } from "@/core/context/services";
import { fetchDevicesEverywhere } from "@/utils/services/brand/fetchDevicesEverywhere";
import { useLoad } from "./useLoad";

/** Below "devices": whatever makes those stale, such as a new name, makes this list stale too. */
export const allDevicesKey = ["devices", "everywhere"] as const;

/** Every device of the user, by name: one list that all pages and pickers share. */
export const useAllDevices = ({ enabled = true } = {}) => {
  const services = useServices();
  return useLoad({
    key: allDevicesKey,
    load: () => fetchDevicesEverywhere(services, { pageSize: 500 }),
    freshFor: 60_000,
    enabled,
  });
};
