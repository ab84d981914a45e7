import { useEffect, useEffectEvent } from "react";
import { useStore } from "zustand";
import { useServices } from "@/core/context/services";
import { useLive } from "@/core/live/useLive";
import * as read from "@/utils/read";
import { DeviceCapsStore } from "../DeviceCapsStore";
import { useDeviceRow, useRefreshDevice } from "../deviceQueries";
import { LanControlService } from "../lan/LanControlService";

/** @public The row of a device, kept fresh, and what this phone knows of it without any server. */
export const useDeviceDetails = (id: string) => {
  const services = useServices();
  const row = useDeviceRow(id, { every: 30_000 });
  const refreshDevice = useRefreshDevice(id);

  // When the device goes online or offline, everything on the page may have changed.
  const active = read.onOff(useLive(id, "ATTRIBUTES", "active")?.value);
  const catchUp = useEffectEvent(
    (online: boolean) => row.data && row.data.online !== online && refreshDevice(),
  );
  useEffect(() => {
    if (active !== undefined) void catchUp(active);
  }, [active]);

  const lan = LanControlService.instance(services);
  useEffect(() => void lan.load(), [lan]);
  const local = useStore(lan.count, () => lan.endpoint(id));

  return {
    row,
    local,
    refresh: async () => {
      // It may have had a firmware update.
      if (row.error === undefined) DeviceCapsStore.instance(services).forget(id);
      await refreshDevice();
    },
  };
};
