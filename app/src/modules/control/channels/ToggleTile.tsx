import { useId } from "react";
import FlagIcon from "~icons/material-symbols/flag-outline-rounded";
import PowerIcon from "~icons/material-symbols/power-settings-new-rounded";
import { KsIconChip, KsSpinner, KsSwitch, type Icon } from "@/config/themes";
import { useServices } from "@/core/context/services";
import { S } from "@/generated/S";
import { DeviceCapsStore } from "@/modules/device/DeviceCapsStore";
import { useOutput } from "@/modules/device/useOutput";
import { useOldAge } from "@/widgets/useOldAge";
import { untold } from "../controlWording";
import type { ControlPage } from "../useControlPage";
import styles from "./ToggleTile.module.css";
import { useBoardChannel } from "./useBoardChannel";

interface Props {
  icon: Icon;
  name: string;
  on: boolean | undefined;
  /** Said while nobody knows whether it is on. */
  unknown: string;
  /** When its device said so, if it has been silent since. */
  oldSince: number | undefined;
  isBusy: boolean;
  onChanged: ((on: boolean) => void) | undefined;
}

/** A tap anywhere on it turns its switch. */
const ToggleTile = ({ icon, name, on, unknown, oldSince, isBusy, onChanged }: Props) => {
  const id = useId();
  const age = useOldAge(oldSince);
  const isLit = on && !age;
  return (
    <label htmlFor={id} className={styles.tile} data-on={isLit || undefined} aria-busy={isBusy}>
      <span className={styles.icon}>
        <KsIconChip icon={icon} color={isLit ? "var(--ks-accent)" : "var(--ks-text-lo)"} />
        {isBusy && <KsSpinner size={40} />}
      </span>
      <span className={styles.texts}>
        <bdi id={`${id}name`} className={styles.name}>
          {name}
        </bdi>
        <span id={`${id}state`} className={styles.state}>
          {on === undefined ? unknown : (on ? S.lnOn : S.lnOff) + age}
        </span>
      </span>
      <KsSwitch
        id={id}
        labelledBy={`${id}name`}
        describedBy={`${id}state`}
        value={on}
        onChanged={onChanged}
      />
    </label>
  );
};

interface ChannelProps {
  page: ControlPage;
  number: number;
  name: string;
}

export const FlagTile = ({ page: { device, values }, number, name }: ChannelProps) => {
  const { value, oldSince, state, set } = useBoardChannel(device, "flag", number);
  return (
    <ToggleTile
      icon={FlagIcon}
      name={name}
      on={value === undefined ? undefined : value === 1}
      unknown={untold(values)}
      oldSince={oldSince}
      isBusy={state === "sent"}
      onChanged={set && ((on) => set(Number(on)))}
    />
  );
};

export const OutputTile = ({ page: { device, values }, number, name }: ChannelProps) => {
  const capabilities = DeviceCapsStore.instance(useServices()).lastOf(device.id);
  const output = { deviceId: device.id, capabilities, channel: number };
  const { on, oldSince, state, change } = useOutput(output, { online: true, name });
  return (
    <ToggleTile
      icon={PowerIcon}
      name={name}
      on={on}
      unknown={untold(values)}
      oldSince={oldSince}
      isBusy={state === "sent"}
      onChanged={change}
    />
  );
};
