import { useServices } from "@/core/context/services";
import { useLoad } from "@/core/data/useLoad";
import { LanControlService } from "@/modules/device/lan/LanControlService";

export const lanKey = ["lan"] as const;
export const lanStateKey = (id: string) => [...lanKey, "state", id] as const;

/** What a device reports on the local network, and when. The list and the device's page share it. */
export const useLanState = (id: string, every?: number) => {
  const lan = LanControlService.instance(useServices());
  return useLoad({
    key: lanStateKey(id),
    every,
    async load() {
      const state = await lan.state(id);
      if (!state) throw new Error("The device gave no state");
      return { ...state, at: Date.now() };
    },
  });
};
