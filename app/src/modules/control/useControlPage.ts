import { useEffect, useMemo, useState } from "react";
import { useServices } from "@/core/context/services";
import { soon } from "@/core/data/Load";
import { useLoad } from "@/core/data/useLoad";
import { useViewer, whoMayControl } from "@/core/navigation/access";
import { S } from "@/generated/S";
import { DeviceRow } from "@/modules/device/DeviceApi";
import { DeviceCapsStore } from "@/modules/device/DeviceCapsStore";
import { deviceKey } from "@/modules/device/deviceQueries";
import { useDeviceDetails } from "@/modules/device/details/useDeviceDetails";
import { LanControlService } from "@/modules/device/lan/LanControlService";
import type { DeviceLite } from "@/utils/services/brand/DeviceLite";
import { isFinal } from "@/utils/services/device/callDevice";
import { isMissing } from "@/utils/services/failure/failureOf";
import { BoardApi } from "./board/BoardApi";
import { LightApi } from "./lights/LightApi";
import { useWaitingSettings } from "./tools/useWaitingSettings";

/** As much as the opener of the page knows of the device. */
export type KnownDevice = Pick<DeviceLite, "id"> & Partial<DeviceLite>;

export const namesKey = (id: string) => deviceKey(id, "control", "names");

export type ControlPage = ReturnType<typeof useControlPage>;

export const useControlPage = (known: KnownDevice) => {
  const { id } = known;
  const services = useServices();
  const mayControl = whoMayControl(useViewer());
  const lan = LanControlService.instance(services);
  const { row, local: endpoint } = useDeviceDetails(id);
  const waiting = useWaitingSettings(id);
  const title = row.data ? DeviceRow.title(row.data) : known.name;
  const name = title || endpoint?.name || S.ctDevice;
  const { client } = services;
  const link = useMemo(() => BoardApi.link(client, id), [client, id]);
  const capabilities = DeviceCapsStore.instance(services);

  const counts = useLoad({
    key: ["control", id, "board"],
    async load() {
      // Without its capabilities, a device that counts from 0 would switch the next output.
      const [counts] = await Promise.all([BoardApi.counts(link), capabilities.load(id)]);
      return counts;
    },
    every: (_, error) => (error ? soon : undefined),
    forget: true,
  });
  /** Deleted, or shared no longer. */
  const isLost = isMissing(counts.error);
  const isThere = counts.data !== undefined;
  const values = useLoad({
    key: ["control", id, "values"],
    load: () => BoardApi.askValues(services, link, counts.data!, capabilities.lastOf(id)),
    enabled: isThere,
    // Asked once, because the device reports later changes itself.
    every: false,
    forget: true,
  });
  const lights = useLoad({
    key: ["control", id, "lights"],
    load: () => LightApi.list(link),
    enabled: isThere,
    forget: true,
  });
  const names = useLoad({
    key: namesKey(id),
    load: async () => (await services.channelNames.load([id])).get(id) ?? [],
  });

  // Learns the device's local address now, for when the platform is unreachable. Waits for the name: of two calls at
  // once, the one without a name could be stored last.
  const learnsAs = mayControl ? (title ?? (row.error === undefined ? undefined : "")) : undefined;
  useEffect(() => void (learnsAs === undefined || lan.learn(id, learnsAs)), [lan, id, learnsAs]);

  const [isReloading, setReloading] = useState(false);
  const reload = async () => {
    setReloading(true);
    void services.channelNames.refresh(id).then(names.reload, names.reload);
    if (isThere) void Promise.all([values.reload(), lights.reload()]);
    await Promise.all([counts.reload(), row.reload(), waiting.reload()]);
    setReloading(false);
  };

  // A refusal by the device means that it is online; one by the platform says nothing about it.
  const isAway = counts.error !== undefined && !isFinal(counts.error);
  const device: DeviceLite = {
    id,
    name,
    code: row.data?.name ?? known.code,
    type: known.type ?? row.data?.profile,
    active: !isAway && (row.data?.online ?? known.active ?? counts.data !== undefined),
  };
  return {
    device,
    isAway,
    isLost,
    link,
    counts: { ...counts, reload },
    values,
    lights,
    names: names.data,
    row,
    waiting,
    mayControl,
    isLocallyKnown: endpoint !== undefined,
    isLoading: isReloading || (counts.data === undefined && counts.error === undefined),
  };
};
