/*
 * Brings together the favourite ids and the devices behind them, for the quick controls page and
 * for the phone's widget. One load reads the choice and another the current devices; a third falls
 * back on the offline copy and the local network when the second fails or finds nothing. The ids
 * then select and order the devices. Devices without an output are dropped from what the page
 * gets, but not from what the widget gets.
 */
import { useEffect, useMemo } from "react";
import { useStore } from "zustand";
import { useShallow } from "zustand/react/shallow";
import { inTime } from "@kestrin/client";
import { useServices } from "@/core/context/services";
import { devicesKey } from "@/core/data/devicesKey";
import type { Load } from "@/core/data/Load";
import { useLoad } from "@/core/data/useLoad";
import type { DeviceCapabilities } from "@/modules/device/DeviceCapabilities";
import { devicesCopy } from "@/modules/device/directory/ListedDevice";
import { fetchAllCapabilities } from "@/modules/device/fetchAllCapabilities";
import { LanControlService } from "@/modules/device/lan/LanControlService";
import type { DeviceLite } from "@/utils/services/brand/DeviceLite";
import { fetchDevicesEverywhere } from "@/utils/services/brand/fetchDevicesEverywhere";
import { withPresence } from "@/utils/services/brand/fetchOffline";
import { inFavouriteOrder, lastKnownDevices } from "./quickDevices";

export interface QuickDevice extends DeviceLite {
  /**
   * Undefined while unknown, as for remembered devices. `maySwitch` keeps such a device, since
   * only a reported 0 excludes it.
   */
  readonly capabilities?: DeviceCapabilities | undefined;
}

/** False if the device has reported that it has no output. */
const maySwitch = ({ capabilities }: QuickDevice) => capabilities?.output_num !== 0;

/** A short limit in milliseconds, because people want to switch something now. */
const answerWithin = 12_000;

export const useQuickControls = () => {
  const services = useServices();
  const { favourites, offlineCache, homeWidget } = services;
  // Compared element by element, so an equal list in a new array keeps the old reference and
  // doesn't set off the memo and the widget update below.
  const ids = useStore(
    favourites.list,
    useShallow(() => favourites.deviceIds),
  );

  const choice = useLoad({
    key: ["quick controls", "favourites"],
    async load() {
      await favourites.load();
      // Awaited only if there are no ids yet. With ids at hand, the choice counts as read while
      // the refresh goes on.
      const reading = favourites.refresh();
      // A failure to read them must not pass for "no favourites".
      if (favourites.deviceIds.length === 0 && !(await reading))
        throw new Error("The favourites were not read");
      return true;
    },
  });
  const fresh = useLoad<readonly QuickDevice[]>({
    key: [...devicesKey, "quick controls"],
    async load() {
      // The devices are required, the capabilities are not: if those fail or take longer than 3000
      // ms, the devices are shown without them.
      const [all, told] = await Promise.all([
        inTime(fetchDevicesEverywhere(services), answerWithin),
        inTime(fetchAllCapabilities(services.client), 3000).catch(() => undefined),
      ]);
      return all.map((device) => ({ ...device, capabilities: told?.get(device.id) }));
    },
    renew: (known) => withPresence(services.client, known),
  });
  // An empty answer also calls for the fallback, not just a failure. While the first answer is
  // pending, neither applies.
  const needsLastKnown = fresh.data ? fresh.data.length === 0 : fresh.error !== undefined;
  const lastKnown = useLoad({
    key: ["quick controls", "last known"],
    enabled: needsLastKnown,
    async load() {
      const lan = LanControlService.instance(services);
      // `lan.devices` is read on the next line, so the service has to be loaded by then.
      const [copy] = await Promise.all([offlineCache.get(devicesCopy.name), lan.load()]);
      return lastKnownDevices(copy?.data, lan.devices);
    },
  });

  // One id is proof enough. Without any, the choice must have been read first, or the page would
  // say "no favourites" too early.
  const isChoiceKnown = ids.length > 0 || choice.data !== undefined;
  const devices: readonly QuickDevice[] | undefined = needsLastKnown ? lastKnown.data : fresh.data;
  // Undefined means not known yet, an empty array means no favourites to show. The memo also keeps
  // the widget from being updated on every render.
  const chosen = useMemo(
    () => (devices && isChoiceKnown ? inFavouriteOrder(devices, ids) : undefined),
    [devices, ids, isChoiceKnown],
  );
  useEffect(() => {
    // Not with remembered devices, because it is unknown whether they are online.
    if (chosen && !needsLastKnown) void homeWidget.updateFavorites(chosen);
  }, [homeWidget, chosen, needsLastKnown]);

  // A failure of the current devices is held back until the fallback has given a list. If the
  // fallback fails too, its own error is reported. A choice that couldn't be read matters only if
  // there are no ids to go by.
  const load: Load<QuickDevice[]> = {
    data: chosen?.filter(maySwitch),
    error: (devices && fresh.error) ?? lastKnown.error ?? (ids.length > 0 ? undefined : choice.error),
    lastKnown: fresh.lastKnown,
    async reload() {
      await Promise.all([choice.reload(), fresh.reload()]);
    },
  };
  return {
    load,
    devices: devices?.filter(maySwitch),
    isFromPhone: needsLastKnown && fresh.error !== undefined,
  };
};
