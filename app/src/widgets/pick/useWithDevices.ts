import { useAction } from "@/core/data/useAction";
import { S } from "@/generated/S";
import type { DeviceLite } from "@/utils/services/brand/DeviceLite";
import { fetchDevicesEverywhere } from "@/utils/services/brand/fetchDevicesEverywhere";
import { useIsOpen } from "@/utils/useIsOpen";

/** Opens a form that starts from the user's devices, once they have come and unless the page was left. */
export const useWithDevices = (open: (devices: readonly DeviceLite[]) => unknown) => {
  const isOpen = useIsOpen();
  return useAction({
    async run(_, services) {
      const devices = await fetchDevicesEverywhere(services, { pageSize: 200 });
      if (isOpen.current) open(devices);
    },
    failed: () => S.dvLoadFailed,
  });
};
