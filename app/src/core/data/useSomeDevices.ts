import { fetchSomeDevices } from "@/utils/services/brand/fetchDevicesEverywhere";
import { useLoad } from "./useLoad";

/** The user's devices where they are few, else the first of them. Below "devices" like the list of all. */
export const useSomeDevices = ({ enabled = true } = {}) =>
  useLoad({
    key: ["devices", "some"],
    load: (services) => fetchSomeDevices(services),
    freshFor: 60_000,
    // Who chooses one of them does so within minutes.
    every: 5 * 60_000,
    enabled,
  });
