import type { Background } from "@/core/context/Background";
import { KestrinPermissions } from "@/utils/permissions";

/** @public */
export const localControl: Background = {
  onReturn: async (services, { reachable }) =>
    (await import("./prepareLocalControl")).prepareOnReturn(services, reachable),
  // Who may not control any more loses the devices' own tokens, too.
  async onRights(services, user) {
    if (KestrinPermissions.deviceControl(user)) return;
    const { LanControlService } = await import("@/modules/device/lan/LanControlService");
    await LanControlService.instance(services).clear();
  },
};
