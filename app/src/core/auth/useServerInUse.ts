import { useSyncExternalStore } from "react";
import { useServices } from "@/core/context/services";

/** Address of the platform server, followed while the app moves to another. */
export const useServerInUse = (): string => {
  const { endpoint } = useServices();
  return useSyncExternalStore(
    (listener) => endpoint.onChange(listener),
    () => endpoint.endpoint,
  );
};
