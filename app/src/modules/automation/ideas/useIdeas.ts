import { useDeferredValue, useMemo } from "react";
import { useServices } from "@/core/context/services";
import { useLoad } from "@/core/data/useLoad";
import { fetchUnusualUse } from "@/modules/energy/unusual/fetchUnusualUse";
import type { Automation } from "../Automation";
import { devicesUsed, ideasFor } from "./AutomationIdea";
import { fetchSuggestible } from "./fetchSuggestible";

/** Ideas are an extra: without the devices there are none, and nothing is said. */
export const useIdeas = (automations: readonly Automation[] | undefined, enabled: boolean) => {
  const services = useServices();
  const unusual = useLoad({
    key: ["unusualDevices"],
    load: () =>
      fetchUnusualUse(services).then(
        ({ items }) => items.map(({ deviceId }) => deviceId),
        () => [],
      ),
    freshFor: 600_000,
    enabled,
  });
  const devices = useLoad({
    key: ["devices", "suggestible"],
    load: () => fetchSuggestible(services, unusual.data ?? []),
    freshFor: 600_000,
    enabled: enabled && unusual.data !== undefined,
  });
  const ideas = useMemo(
    () =>
      enabled && automations && devices.data && unusual.data
        ? ideasFor(devices.data, new Set(unusual.data), devicesUsed(automations))
        : [],
    [enabled, automations, devices.data, unusual.data],
  );
  // Found in one task and drawn in the next: among thousands of devices both together would be felt.
  return {
    ideas: useDeferredValue(ideas),
    retry: () => (devices.error === undefined ? undefined : devices.reload()),
  };
};
