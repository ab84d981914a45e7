import { useEffect, useId, useState } from "react";
import { useStore } from "zustand";
import { useLogin, useServices } from "@/core/context/services";
import { useLoad } from "@/core/data/useLoad";
import { S } from "@/generated/S";
import { DeviceRow } from "@/modules/device/DeviceApi";
import { deviceKey, useDeviceRow } from "@/modules/device/deviceQueries";
import { LanControlService } from "@/modules/device/lan/LanControlService";
import { QuickPower } from "@/modules/device/QuickPower";
import type { DeviceLite } from "@/utils/services/brand/DeviceLite";
import { isDenied, isFinal } from "@/utils/services/device/callDevice";
import { useBoard } from "./board/useBoard";
import { useKept } from "./tools/useKept";

/** As much of a device as whoever opens its page knows. */
export type KnownDevice = Pick<DeviceLite, "id"> & Partial<DeviceLite>;

export const namesKey = (id: string) => deviceKey(id, "control", "names");

export type ControlPage = ReturnType<typeof useControlPage>;

export const useControlPage = (known: KnownDevice) => {
  const { id } = known;
  const services = useServices();
  const mayControl = useLogin(({ user }) => QuickPower.mayControl(user));
  const lan = LanControlService.instance(services);
  const endpoint = useStore(lan.count, () => lan.endpoint(id));
  const row = useDeviceRow(id);
  const kept = useKept(id);
  const title = row.data ? DeviceRow.title(row.data) : known.name;
  const name = title || endpoint?.name || S.ctDevice;
  const board = useBoard(id, name);

  // These two fill this page's own board, so another page's answer is of no use.
  const visit = useId();
  const answer = useLoad({ key: ["control", id, visit, "board"], load: () => board.load(), forget: true });
  // Deleted, or shared no longer: what it was like before must not pass for the present.
  const isLost = isDenied(answer.error);
  const counts = isLost ? { ...answer, data: undefined, lastKnown: undefined } : answer;
  const lights = useLoad({
    key: ["control", id, visit, "lights"],
    load: () => board.loadLights(),
    enabled: counts.data !== undefined,
    forget: true,
  });
  const names = useLoad({
    key: namesKey(id),
    load: async () => (await services.channelNames.load([id])).get(id) ?? [],
  });

  // Now, for the day when the platform can't tell where the device is.
  // It waits for the name: of two at once, the one without a name could be stored last.
  const learnsAs = mayControl ? (title ?? (row.error === undefined ? undefined : "")) : undefined;
  useEffect(() => void (learnsAs === undefined ? lan.load() : lan.learn(id, learnsAs)), [lan, id, learnsAs]);

  const [isReloading, setReloading] = useState(false);
  const reload = async () => {
    setReloading(true);
    void services.channelNames.refresh(id).then(names.reload, names.reload);
    if (counts.data) void lights.reload();
    await Promise.all([counts.reload(), row.reload(), kept.reload()]);
    setReloading(false);
  };

  // A device that refuses is there; one that is denied says nothing of itself.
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
    board,
    counts: { ...counts, reload },
    lights,
    names: names.data,
    row,
    kept,
    mayControl,
    isLocallyKnown: endpoint !== undefined,
    isLoading: isReloading || (counts.data === undefined && counts.error === undefined),
  };
};
