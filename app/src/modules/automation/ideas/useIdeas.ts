/*
 * Collects the devices, their unusual energy use and the automations, and has `ideasFor` make
 * ideas of them. If the devices at hand aren't all there are, a further search adds some, and it
 * waits for the unusual ids because it fetches those devices too. Until the needed parts are
 * there, the result is an empty list.
 */
import { useDeferredValue, useMemo } from "react";
import { devicesKey } from "@/core/data/devicesKey";
import { useLoad } from "@/core/data/useLoad";
import { useSomeDevices } from "@/core/data/useSomeDevices";
import { fetchUnusualUse } from "@/modules/energy/unusual/fetchUnusualUse";
import type { Automation } from "../Automation";
import { devicesUsed, ideasFor } from "./AutomationIdea";
import { fetchSuggestible } from "./fetchSuggestible";

/** Ideas are an extra: without the devices there are none, and nothing is said. */
export const useIdeas = (automations: readonly Automation[] | undefined, enabled: boolean) => {
  const unusual = useLoad({
    key: ["unusualDevices"],
    // A failure becomes an empty list: without data here, the memo below would hold back the ideas
    // from names too.
    load: (services) =>
      fetchUnusualUse(services).then(
        ({ items }) => items.map(({ deviceId }) => deviceId),
        () => [],
      ),
    freshFor: 600_000,
    enabled,
  });
  const some = useSomeDevices({ enabled });
  // Compared with `false`, so that a list that is still loading doesn't start the search.
  const isLarge = enabled && some.data?.isAll === false;
  const more = useLoad({
    key: [...devicesKey, "suggestible"],
    load: (services) => fetchSuggestible(services, unusual.data ?? []),
    freshFor: 600_000,
    enabled: isLarge && unusual.data !== undefined,
  });
  const ideas = useMemo(() => {
    const found = isLarge ? more.data : [];
    if (!enabled || !automations || !some.data || !unusual.data || !found) return [];
    // Devices found twice are merged by id: the later entry, from `some`, wins, but keeps the
    // place of the first.
    const devices = new Map([...found, ...some.data.devices].map((device) => [device.id, device]));
    return ideasFor([...devices.values()], new Set(unusual.data), devicesUsed(automations));
  }, [enabled, automations, some.data, isLarge, more.data, unusual.data]);
  // Deferred: with thousands of devices, finding the ideas and rendering them in one task would cause a noticeable
  // delay.
  return {
    ideas: useDeferredValue(ideas),
    // Reloads only what has failed. The unusual use isn't among them, as its failure has been
    // turned into an empty list.
    retry: () =>
      Promise.all([some, more].filter(({ error }) => error !== undefined).map(({ reload }) => reload())),
  };
};
