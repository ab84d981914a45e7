import type { Services } from "@/core/context/services";
import type { DeviceLite } from "@/utils/services/brand/DeviceLite";
import { fetchDevicesAnywhere, fetchSomeDevices } from "@/utils/services/brand/fetchDevicesEverywhere";
import { fetchDevices } from "@/utils/services/brand/lookUps";

/** The most usual names of what ideas are about. */
const words = ["tank", "pump", "light", "heater", "fan", "gate"];

/** All devices of a home. Of a large company those of which an idea may come, and those with the ids `wanted`. */
export const fetchSuggestible = async (
  services: Pick<Services, "backend" | "client">,
  wanted: readonly string[],
): Promise<readonly DeviceLite[]> => {
  const { devices, isAll } = await fetchSomeDevices(services);
  if (isAll) return devices;
  const found = await Promise.all([
    fetchDevicesAnywhere(services, wanted).then((named) => [...named.values()]),
    ...words.map((search) => fetchDevices(services.client, { pageSize: 5, search })),
  ]);
  return [...new Map([...found.flat(), ...devices].map((device) => [device.id, device])).values()];
};
