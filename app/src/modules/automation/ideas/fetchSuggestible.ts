import type { Services } from "@/core/context/services";
import type { DeviceLite } from "@/utils/services/brand/DeviceLite";
import { fetchDevicesAnywhere } from "@/utils/services/brand/fetchDevicesEverywhere";
import { fetchDevices } from "@/utils/services/brand/lookUps";

/** The most usual names of what ideas are about. */
const words = ["tank", "pump", "light", "heater", "fan", "gate"];

/** The devices that ideas may be about, and those with the ids `wanted`: a large company has too many to load all. */
export const fetchSuggestible = async (
  services: Pick<Services, "backend" | "client">,
  wanted: readonly string[],
): Promise<readonly DeviceLite[]> => {
  const found = await Promise.all([
    fetchDevicesAnywhere(services, wanted).then((named) => [...named.values()]),
    ...words.map((search) => fetchDevices(services.client, { pageSize: 5, search })),
  ]);
  return found.flat();
};
