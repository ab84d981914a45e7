/*
 * Connects the update page with the cloud calls, the UpdateTracker and the firmware store. A
 * confirmed order is sent, then handed to the tracker, whose store entry drives the status from
 * there on. Messages that don't come from the tracker, such as a failure, are held in local state
 * and show when there is no entry.
 */
import type { OtaPackageInfo } from "@kestrin/client";
import { useState } from "react";
import { useStore } from "zustand";
import { ksConfirm, ksConfirmLoss, showSnack } from "@/config/themes";
import { useServices } from "@/core/context/services";
import { useAction } from "@/core/data/useAction";
import { useLoad } from "@/core/data/useLoad";
import { S } from "@/generated/S";
import type { DeviceLite } from "@/utils/services/brand/DeviceLite";
import { FirmwareStore } from "../image/FirmwareStore";
import { OtaApi, reportedFirmware, type Sent } from "./OtaApi";
import { sentText, trackedStatus, whyFailed, type OtaStatus } from "./otaWording";
import { UpdateTracker } from "./UpdateTracker";

interface Order {
  readonly firmware: OtaPackageInfo;
  readonly device: DeviceLite;
}

/**
 * Points to the tracker's entry by device id and adds what the tracker doesn't know: the version
 * before sending and how the sending went.
 */
interface Watched {
  readonly deviceId: string;
  readonly before?: string | undefined;
  readonly sent?: Sent;
}

/** Sends a package to a device and reports the progress, or stores the package on the phone. */
export const useCloudUpdate = (deviceId: string | undefined) => {
  const services = useServices();
  const { client } = services;
  const tracker = UpdateTracker.instance(services);
  const [told, setTold] = useState<OtaStatus>();
  const [toldOf, setToldOf] = useState(deviceId);
  // A failure doesn't name its device.
  if (toldOf !== deviceId) {
    setToldOf(deviceId);
    setTold(undefined);
  }
  // A page opened again picks up the last update still waiting in the tracker. Its before and sent
  // are then missing, and trackedStatus falls back to "sent".
  const [watched, setWatched] = useState<Watched | undefined>(() => tracker.waiting().at(-1));
  const entry = useStore(tracker.entries, (entries) => watched && entries.get(watched.deviceId));

  // Read in advance, so that one question can name all that speaks against the update.
  const target = useLoad({
    key: [...OtaApi.key, deviceId],
    // The id is present here because loading is disabled without one.
    load: () => OtaApi.target(client, deviceId!),
    enabled: deviceId !== undefined,
  });
  // While the target is unknown this is false, and the ordinary question is asked.
  const isForOther = (firmware: OtaPackageInfo) =>
    target.data !== undefined && OtaApi.isForOther(firmware, target.data);

  const deploy = async ({ firmware, device: { id, name } }: Order) => {
    const { stay } = client;
    // Read before sending, as the device could report the new version soon after. A failed reading
    // doesn't stop the update.
    const before = await reportedFirmware(client, id).catch(() => undefined);
    const sent = await OtaApi.send(client, id, firmware, isForOther(firmware));
    // The update is followed even after the page was closed, but not after the stay has ended.
    if (stay.aborted) return;
    // A device that already reports "2.0" would count as updated to "2.0" at the first check, so
    // it isn't tracked.
    if (before === firmware.version)
      return setTold({
        tone: "warning",
        text: sent === "sent" ? S.otaSameVersion(name, before) : sentText(sent, name),
      });
    tracker.track(id, name, firmware.version);
    setWatched({ deviceId: id, before, sent });
  };

  const send = useAction({
    confirm({ firmware, device }: Order) {
      const { title, version } = firmware;
      if (isForOther(firmware))
        return ksConfirmLoss(
          S.otaDeployTitle,
          S.otaOtherType(`${title} v${version}`, device.name),
          S.lupAnyway,
        );
      const message = S.otaDeployMsg(title, version, device.name);
      return ksConfirm({ title: S.otaDeployTitle, message, confirmLabel: S.otaDeploy });
    },
    run(order) {
      // Both are cleared because a tracker entry outranks a told message: an old entry would hide
      // the failure of this order.
      setTold(undefined);
      setWatched(undefined);
      return deploy(order);
    },
    failed: (error) => S.otaFailed(whyFailed(error)),
    reloads: [OtaApi.key],
    // An open page keeps the failure, because a toast could be missed.
    tell: (_, text, isOpen) => (isOpen ? setTold({ tone: "danger", text }) : void showSnack(text)),
  });

  const keep = useAction({
    run: async (firmware: OtaPackageInfo) =>
      FirmwareStore.instance.keep(await OtaApi.download(client, firmware)),
    // The store returns undefined when the download isn't an application image.
    done: (stored) => (stored ? S.otaKeptMsg(stored.image.version) : S.lupNotFirmware),
    failed: (error) => S.otaKeepFailed(whyFailed(error)),
  });

  return {
    isReady: Boolean(target.data ?? target.error ?? !deviceId),
    send,
    keep,
    status: entry ? trackedStatus(entry, watched?.before, watched?.sent) : told,
    // Ends the watching alone: the entry, its notification and its stored copy go, but nothing is
    // sent to the device.
    stopWatching: () => {
      if (!entry) return;
      tracker.stop(entry.deviceId);
      setWatched(undefined);
      setTold({ tone: "warning", text: S.otaStopped(entry.name, entry.version) });
    },
  };
};
