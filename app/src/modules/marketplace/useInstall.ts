import { showSnack } from "@/config/themes";
import { useAction } from "@/core/data/useAction";
import { S } from "@/generated/S";
import { fetchDevicesEverywhere } from "@/utils/services/brand/fetchDevicesEverywhere";
import { useIsOpen } from "@/utils/useIsOpen";
import type { Template } from "./MarketplaceApi";
import { showInstallSheet } from "./TemplateInstallSheet";

/** Loads the devices that a template could go onto, and opens its sheet unless people have left meanwhile. */
export const useInstall = () => {
  const isOpen = useIsOpen();

  return useAction({
    idOf: ({ id }: Template) => id,
    oneAtATime: true,
    async run(template, services) {
      const [first, ...others] = await fetchDevicesEverywhere(services);
      if (!isOpen.current) return;
      if (first) void showInstallSheet({ template, devices: [first, ...others] });
      else showSnack(S.mktNoDevices);
    },
    failed: S.mktNoDevicesLoad,
  });
};
