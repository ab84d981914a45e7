import { useCallback, useSyncExternalStore } from "react";
import { useServices } from "@/core/context/services";
import type { LiveKey, LiveValue } from "@/utils/services/live/LiveValues";

/** The newest reading of one key. Only a view that shows it draws again when it changes. */
export const useLive = (deviceId: string, type: LiveKey["type"], key: string): LiveValue | undefined => {
  const { live } = useServices();
  const listen = useCallback(
    (listener: () => void) => live.listen({ deviceId, type, key }, listener),
    [live, deviceId, type, key],
  );
  return useSyncExternalStore(listen, () => live.read({ deviceId, type, key }));
};
