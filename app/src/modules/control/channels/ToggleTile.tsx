import { useEffect, useId, useRef } from "react";
import { useStore } from "zustand";
import ToggleIcon from "~icons/material-symbols/power-settings-new-rounded";
import { KsIconChip, KsSpinner, KsSwitch, type Icon } from "@/config/themes";
import { useServices } from "@/core/context/services";
import { useLive } from "@/core/live/useLive";
import { S } from "@/generated/S";
import { DeviceCapabilities } from "@/modules/device/DeviceCapabilities";
import { useCapabilities } from "@/modules/device/deviceQueries";
import { QuickPower } from "@/modules/device/QuickPower";
import * as read from "@/utils/read";
import { useIsOpen } from "@/utils/useIsOpen";
import type { Channel } from "../board/Board";
import { untold } from "../controlWording";
import styles from "./ToggleTile.module.css";

interface Props {
  channel: Channel;
  name: string;
  mayControl: boolean;
}

/** An output or a flag. A tap anywhere on it turns its switch. */
export const ToggleTile = (props: Props & { icon: Icon; confirm?: (on: boolean) => Promise<boolean> }) => {
  const { channel, name, mayControl, icon, confirm } = props;
  const { shown, reading, isBusy } = useStore(channel.view);
  const on = shown.value === 1;
  const id = useId();
  // Also while it is found out whether to ask first. The switch isn't disabled meanwhile: it would lose the focus.
  const isUnderWay = useRef(false);

  const change = async (wanted: boolean) => {
    if (isUnderWay.current) return;
    isUnderWay.current = true;
    if (!confirm || (await confirm(wanted))) await channel.set({ value: Number(wanted) });
    isUnderWay.current = false;
  };

  return (
    <label htmlFor={id} className={styles.tile} data-on={on || undefined} aria-busy={isBusy}>
      <span className={styles.icon}>
        <KsIconChip icon={icon} color={on ? "var(--ks-accent)" : "var(--ks-text-lo)"} />
        {isBusy && <KsSpinner size={40} />}
      </span>
      <span className={styles.texts}>
        <bdi id={`${id}name`} className={styles.name}>
          {name}
        </bdi>
        <span id={`${id}state`} className={styles.state}>
          {shown.value === undefined ? untold(reading) : on ? S.lnOn : S.lnOff}
        </span>
      </span>
      <KsSwitch
        id={id}
        labelledBy={`${id}name`}
        describedBy={`${id}state`}
        value={on}
        onChanged={mayControl ? (wanted) => void change(wanted) : undefined}
      />
    </label>
  );
};

export const OutputTile = ({ deviceId, number, ...tile }: Props & { deviceId: string; number: number }) => {
  const { channelNames } = useServices();
  const capabilities = useCapabilities(deviceId).data ?? DeviceCapabilities.standard;
  useReports(tile.channel, deviceId, DeviceCapabilities.outputKey(capabilities, number));
  const isShown = useIsOpen();
  const confirm = async (on: boolean) =>
    (await QuickPower.confirm(channelNames, { deviceId, capabilities, channel: number }, on)) &&
    isShown.current;
  return <ToggleTile {...tile} icon={ToggleIcon} confirm={confirm} />;
};

/** The list beside the page switches the same output. The first report may be old, so only a change counts. */
const useReports = (channel: Channel, deviceId: string, key: string) => {
  const on = read.onOff(useLive(deviceId, "TIMESERIES", key)?.value);
  const last = useRef(on);
  useEffect(() => {
    if (on !== undefined && last.current === !on) channel.take({ value: Number(on) });
    last.current = on;
  }, [channel, on]);
};
