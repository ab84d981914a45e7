/*
 * Gives a page what it needs for one Zigbee gateway: its status, and functions that switch,
 * rename, remove, pair and open sheets. Status and commands share `gateway.key`, so a command sent
 * through `toGateway` has the status loaded again. The functions that open a sheet wait until it
 * closes, and only then send what is left to send or reload.
 */
import { useMemo } from "react";
import RenameIcon from "~icons/material-symbols/edit-outline-rounded";
import UnlinkIcon from "~icons/material-symbols/link-off-rounded";
import { Ks, ksConfirmLoss, openLayer, showActionSheet, showSnack, useLayer } from "@/config/themes";
import { useServices } from "@/core/context/services";
import { useAction } from "@/core/data/useAction";
import { useLoad } from "@/core/data/useLoad";
import { S } from "@/generated/S";
import { useIsOpen } from "@/utils/useIsOpen";
import { promptText } from "@/widgets/form/promptText";
import { ControlSheet } from "./sheets/ControlSheet";
import { GatewayToolsSheet } from "./sheets/GatewayToolsSheet";
import { PairSheet } from "./sheets/PairSheet";
import { toGateway, useSend } from "./useSend";
import { ZbCommand } from "./ZbCommand";
import { ZbGateway } from "./ZbGateway";
import type { ZbDevice, ZbStatus } from "./ZbStatus";
import { displayName, whyNotSent } from "./zigbeeWording";

/**
 * Makes a function that returns a copy of the status with one device changed. Nothing is mutated,
 * the other devices stay the same objects, and an unknown id changes none.
 */
const withChange = (id: number, change: Partial<ZbDevice>) => (status: ZbStatus) => ({
  ...status,
  devices: status.devices.map((device) => (device.id === id ? { ...device, ...change } : device)),
});

export const useGateway = (deviceId: string) => {
  const { client } = useServices();
  const gateway = useMemo(() => new ZbGateway(client, deviceId), [client, deviceId]);
  const status = useLoad({ key: gateway.key, load: () => gateway.status() });
  const { send, isSending } = useSend(gateway);
  const isShown = useIsOpen();

  const openControls = useLayer<ZbDevice, boolean>((layer, tapped) => {
    // The device as last loaded goes before the one that was tapped, which only fills in when the
    // status has no such device.
    const device = status.data?.devices.find(({ id }) => id === tapped.id) ?? tapped;
    return <ControlSheet {...{ layer, gateway, device }} />;
  });

  const power = useAction({
    ...toGateway(gateway, ({ id, on }: { id: number; on: boolean }) => ZbCommand.onOff(id, 1, on)),
    // Shows the new state without waiting for the reply. The status holds it as a number, so
    // `true` becomes 1.
    atOnce: ({ id, on }) => status.showAtOnce(withChange(id, { onoff: Number(on) })),
  });
  const remove = useAction<ZbDevice>({
    ...toGateway(gateway, ({ id }) => ZbCommand.remove(id)),
    confirm: (device) => ksConfirmLoss(S.zbRemoveTitle, S.zbRemoveMsg(displayName(device)), S.wtRemove),
    done: S.wtRemoved,
    busyUntilReloaded: gateway.key,
  });
  const rename = (device: ZbDevice) =>
    promptText({
      about: [...gateway.key, device.id],
      title: S.dvRenameDevice,
      label: S.wtName,
      initial: device.name,
      allowEmpty: true,
      failed: whyNotSent,
      async onSave(name, isNew) {
        // The prompt accepts an empty name, but it is never sent, nor is an unchanged one.
        if (!name || !isNew) return;
        // This goes past `useAction`, so the snack and the reload have to follow here. If sending
        // rejects, neither happens.
        await gateway.send(ZbCommand.rename(device.id, name));
        showSnack(S.csRenamed);
        void status.reload();
      },
    });

  return {
    status,
    // Only 1 counts as on. From 0, or from the -1 of an unknown state, the device is switched on.
    switchPower: ({ id, onoff }: ZbDevice) => power.run({ id, on: onoff !== 1 }),
    isRemoving: ({ id }: ZbDevice) => remove.isBusy(String(id)),
    isOpening: isSending(ZbCommand.permitJoin()),

    pair: async () => {
      const isOpen = await send(ZbCommand.permitJoin());
      // The page may have closed during the wait for the reply, so the ref is read now and again
      // after the sheet. The sheet holds up the next step: closing the network before people are
      // done would end the pairing.
      if (isOpen && isShown.current)
        await openLayer((layer) => <PairSheet layer={layer} gateway={gateway} />);
      // Even without an answer: the network may be open to anybody's devices.
      await send(ZbCommand.permitClose());
      if (isShown.current) await status.reload();
    },

    showControls: async (device: ZbDevice) => {
      const on = await openControls(device);
      // `false` is an answer too, to switch off, so only `undefined` means that the sheet closed
      // without one. `power` needs no reload here, as it brings its own.
      await (on === undefined ? status.reload() : power.run({ id: device.id, on }));
    },

    showTools: async ({ devices }: ZbStatus) => {
      await openLayer((layer) => <GatewayToolsSheet {...{ layer, gateway, devices }} />);
      await status.reload();
    },

    showMenu: (device: ZbDevice) =>
      showActionSheet({
        title: displayName(device),
        actions: [
          {
            label: S.dvRename,
            icon: RenameIcon,
            color: Ks.palette.violet,
            onSelect: () => void rename(device),
          },
          {
            label: S.zbRemoveFromGw,
            icon: UnlinkIcon,
            danger: true,
            onSelect: () => void remove.run(device),
          },
        ],
      }),
  };
};
