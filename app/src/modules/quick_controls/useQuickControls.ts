import { useEffect, useMemo } from "react";
import { useStore } from "zustand";
import { useShallow } from "zustand/react/shallow";
import { inTime } from "@kestrin/client";
import { useServices } from "@/core/context/services";
import type { Load } from "@/core/data/Load";
import { useLoad } from "@/core/data/useLoad";
import { devicesCopy } from "@/modules/device/directory/ListedDevice";
import { LanControlService } from "@/modules/device/lan/LanControlService";
import type { DeviceLite } from "@/utils/services/brand/DeviceLite";
import { fetchDevicesEverywhere } from "@/utils/services/brand/fetchDevicesEverywhere";
import { withPresence } from "@/utils/services/brand/fetchOffline";
import { inFavouriteOrder, lastKnownDevices } from "./quickDevices";

/** Whoever wants to switch something isn't kept waiting for longer. */
const answerWithin = 12_000;

export const useQuickControls = () => {
  const services = useServices();
  const { favourites, offlineCache, homeWidget } = services;
  const ids = useStore(
    favourites.list,
    useShallow(() => favourites.deviceIds),
  );

  const choice = useLoad({
    key: ["quick controls", "favourites"],
    async load() {
      await favourites.load();
      const reading = favourites.refresh();
      // That they couldn't be read must not pass for having none.
      if (favourites.deviceIds.length === 0 && !(await reading))
        throw new Error("The favourites were not read");
      return true;
    },
  });
  const fresh = useLoad<readonly DeviceLite[]>({
    key: ["devices", "quick controls"],
    load: () => inTime(fetchDevicesEverywhere(services), answerWithin),
    renew: (known) => withPresence(services.client, known),
  });
  const needsLastKnown = fresh.data ? fresh.data.length === 0 : fresh.error !== undefined;
  const lastKnown = useLoad({
    key: ["quick controls", "last known"],
    enabled: needsLastKnown,
    async load() {
      const lan = LanControlService.instance(services);
      const [copy] = await Promise.all([offlineCache.get(devicesCopy.name), lan.load()]);
      return lastKnownDevices(copy?.data, lan.devices);
    },
  });

  const isChoiceKnown = ids.length > 0 || choice.data !== undefined;
  const devices = needsLastKnown ? lastKnown.data : fresh.data;
  const shown = useMemo(
    () => (devices && isChoiceKnown ? inFavouriteOrder(devices, ids) : undefined),
    [devices, ids, isChoiceKnown],
  );
  useEffect(() => {
    // Of what this phone remembers, nobody knows whether it is offline.
    if (shown && !needsLastKnown) void homeWidget.updateFavorites(shown);
  }, [homeWidget, shown, needsLastKnown]);

  const load: Load<DeviceLite[]> = {
    data: shown,
    error: (devices && fresh.error) ?? lastKnown.error ?? (ids.length > 0 ? undefined : choice.error),
    lastKnown: fresh.lastKnown,
    async reload() {
      await Promise.all([choice.reload(), fresh.reload()]);
    },
  };
  return { load, devices, isFromPhone: needsLastKnown && fresh.error !== undefined };
};
