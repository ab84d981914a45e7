import { fetchSomeDevices } from "@/utils/services/brand/fetchDevicesEverywhere";
import { devicesKey } from "./devicesKey";
import { useLoad } from "./useLoad";

/** The user's devices where they are few, else the first of them. */
export const useSomeDevices = ({ enabled = true } = {}) =>
  useLoad({
    key: [...devicesKey, "some"],
    load: (services) => fetchSomeDevices(services),
    freshFor: 60_000,
    // Who chooses one of them does so within minutes.
    every: 5 * 60_000,
    enabled,
  });
