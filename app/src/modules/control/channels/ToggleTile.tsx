import { useId } from "react";
import { useStore } from "zustand";
import FlagIcon from "~icons/material-symbols/flag-outline-rounded";
import PowerIcon from "~icons/material-symbols/power-settings-new-rounded";
import { KsIconChip, KsSpinner, KsSwitch, type Icon } from "@/config/themes";
import { S } from "@/generated/S";
import { DeviceCapabilities } from "@/modules/device/DeviceCapabilities";
import { useCapabilities } from "@/modules/device/deviceQueries";
import { useOutput } from "@/modules/device/useOutput";
import type { Board, Channel } from "../board/Board";
import { untold } from "../controlWording";
import styles from "./ToggleTile.module.css";

interface Props {
  icon: Icon;
  name: string;
  on: boolean | undefined;
  /** Said while nobody knows whether it is on. */
  unknown: string;
  isBusy: boolean;
  onChanged: ((on: boolean) => void) | undefined;
}

/** A tap anywhere on it turns its switch. */
const ToggleTile = ({ icon, name, on, unknown, isBusy, onChanged }: Props) => {
  const id = useId();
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
          {on === undefined ? unknown : on ? S.lnOn : S.lnOff}
        </span>
      </span>
      <KsSwitch
        id={id}
        labelledBy={`${id}name`}
        describedBy={`${id}state`}
        value={on ?? false}
        onChanged={onChanged}
      />
    </label>
  );
};

interface FlagProps {
  channel: Channel;
  name: string;
  mayControl: boolean;
}

export const FlagTile = ({ channel, name, mayControl }: FlagProps) => {
  const { shown, reading, isBusy } = useStore(channel.view);
  return (
    <ToggleTile
      icon={FlagIcon}
      name={name}
      on={shown.value === undefined ? undefined : shown.value === 1}
      unknown={untold(reading)}
      isBusy={isBusy}
      onChanged={mayControl ? (on) => void channel.set({ value: Number(on) }) : undefined}
    />
  );
};

interface OutputProps {
  board: Board;
  deviceId: string;
  number: number;
  name: string;
}

export const OutputTile = ({ board, deviceId, number, name }: OutputProps) => {
  const capabilities = useCapabilities(deviceId).data ?? DeviceCapabilities.standard;
  const { reading } = useStore(board.channel("output", number).view);
  const { on, state, change } = useOutput(
    { deviceId, capabilities, channel: number },
    {
      online: true,
      name,
      send: (_, wanted, isWished) => board.switchOutput(number, wanted, isWished),
      failed: S.dvCantReach(name),
    },
  );
  return (
    <ToggleTile
      icon={PowerIcon}
      name={name}
      on={on}
      unknown={untold(reading)}
      isBusy={state === "sent"}
      onChanged={change}
    />
  );
};
