import type { Background } from "@/core/context/Background";
import { viewerNow, whoMayControl } from "@/core/navigation/access";

/** @public */
export const localControl: Background = {
  onReturn: async (services, { reachable }) =>
    (await import("./prepareLocalControl")).prepareOnReturn(services, reachable),
  // Users who lose the right to control also lose the devices' local tokens.
  async onRights(services) {
    if (whoMayControl(viewerNow(services))) return;
    const { LanControlService } = await import("@/modules/device/lan/LanControlService");
    await LanControlService.instance(services).clear();
  },
};
