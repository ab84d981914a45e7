/*
 * Shows the settings that still wait for one device and lets people cancel the pending ones. The
 * rows come from `useWaitingSettings`. A successful cancel removes its row from that same data and
 * then has the key reloaded, and an effect closes the layer when the list is empty.
 */
import { useEffect } from "react";
import WaitingIcon from "~icons/material-symbols/schedule-send-outline-rounded";
import { Ks, KsButton, KsGroup, KsRow, KsSheet, modalOf, type LayerHandle } from "@/config/themes";
import { useAction } from "@/core/data/useAction";
import { S } from "@/generated/S";
import { DeviceSettingsApi } from "@/modules/device/DeviceSettingsApi";
import { dateText } from "@/utils/format";
import { waitingSettingsKey, useWaitingSettings } from "./useWaitingSettings";

/** The settings that wait for a device. It closes with the last of them. */
export const WaitingSettingsSheet = ({ layer, deviceId }: { layer: LayerHandle; deviceId: string }) => {
  const { data: waiting = [], showAtOnce } = useWaitingSettings(deviceId);
  // The setting's id identifies the run, so `isBusy(id)` marks the button of one row while the
  // others stay usable.
  const cancel = useAction({
    idOf: (id: string) => id,
    async run(id, { backend }) {
      await DeviceSettingsApi.cancel(backend, deviceId, id);
      // Reached only when the backend has accepted the cancel: if that call throws, the row stays
      // in the list.
      showAtOnce((all) => all.filter((setting) => setting.id !== id)).confirm();
    },
    failed: S.ctNotCancelled,
    reloads: [waitingSettingsKey(deviceId)],
  });
  // `waiting` is also empty while there is no data, so the sheet stays open only if the settings
  // are loaded before it opens.
  useEffect(() => {
    if (waiting.length === 0 && layer.open) layer.close();
  }, [waiting.length, layer]);

  return (
    <KsSheet {...modalOf(layer)} title={S.kpWaiting(waiting.length)} subtitle={S.kpWaitingBody}>
      <KsGroup>
        {waiting.map(({ id, section, status, createdAt }) => (
          <KsRow
            key={id}
            icon={WaitingIcon}
            tint={Ks.palette.warning}
            title={section}
            subtitle={S.kpKeptAt(dateText(createdAt, "date"))}
            trailing={
              status === "pending" && (
                <KsButton look="text" busy={cancel.isBusy(id)} onClick={() => void cancel.run(id)}>
                  {S.kpCancel}
                </KsButton>
              )
            }
          />
        ))}
      </KsGroup>
    </KsSheet>
  );
};
