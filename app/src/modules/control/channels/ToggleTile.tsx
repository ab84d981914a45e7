/*
 * Draws flags and outputs as tiles that share one look but get their state by different ways.
 * ToggleTile knows only booleans: flags are read as numbers through useBoardChannel and translated
 * here in both directions, while outputs come from useOutput as booleans already. Neither tile
 * holds a state of its own, so what the switch shows is what the hooks report.
 */
import { useId } from "react";
import FlagIcon from "~icons/material-symbols/flag-outline-rounded";
import PowerIcon from "~icons/material-symbols/power-settings-new-rounded";
import { KsIconChip, KsSpinner, KsSwitch, type Icon } from "@/config/themes";
import { useServices } from "@/core/context/services";
import { isUnderWay } from "@/core/data/useWishes";
import { S } from "@/generated/S";
import { DeviceCapsStore } from "@/modules/device/DeviceCapsStore";
import { useOutput } from "@/modules/device/useOutput";
import { knownAs, liveOf, type Known } from "@/utils/known";
import { useKnownText } from "@/widgets/useKnownText";
import { untold } from "../controlWording";
import styles from "./ToggleTile.module.css";
import { type ChannelProps, useBoardChannel } from "./useBoardChannel";

interface Props {
  icon: Icon;
  name: string;
  on: Known<boolean>;
  /** Shown while its state is unknown. */
  unknown: string;
  isBusy: boolean;
  /**
   * Undefined when the channel can't be set; it is handed to the switch as it is.
   */
  onChanged: ((on: boolean) => void) | undefined;
}

const ToggleTile = ({ icon, name, on, unknown, isBusy, onChanged }: Props) => {
  // One id serves three elements. The label encloses the whole tile, so a tap anywhere on it
  // reaches the switch, and the name and the state are told apart by their suffixes: the switch is
  // labelled by the first and described by the second.
  const id = useId();
  const state = useKnownText(on, (isOn) => (isOn ? S.lnOn : S.lnOff), unknown);
  // React would write a false data attribute out as the text "false", which a selector for the
  // bare attribute still matches. Falling back to undefined removes it.
  const isLit = liveOf(on);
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
          {state}
        </span>
      </span>
      <KsSwitch
        id={id}
        labelledBy={`${id}name`}
        describedBy={`${id}state`}
        value={liveOf(on)}
        onChanged={onChanged}
      />
    </label>
  );
};

export const FlagTile = ({ page: { device, values }, number, name }: ChannelProps) => {
  const { known, state, set } = useBoardChannel(device, "flag", number);
  // Only 1 counts as on. The way back uses Number, which turns true into 1 and false into 0. A
  // missing setter stays undefined and isn't wrapped, or the switch would get a handler that does
  // nothing.
  return (
    <ToggleTile
      icon={FlagIcon}
      name={name}
      on={knownAs(known, (value) => value === 1)}
      unknown={untold(values)}
      isBusy={isUnderWay(state)}
      onChanged={set && ((on) => set(Number(on)))}
    />
  );
};

export const OutputTile = ({ page: { device, values }, number, name }: ChannelProps) => {
  const capabilities = DeviceCapsStore.instance(useServices()).lastOf(device.id);
  const output = { deviceId: device.id, capabilities, channel: number };
  // Being online is stated as a fixed fact here and not looked up. The failure text names the
  // device, while name is the output's own.
  const { known, state, change } = useOutput(output, {
    online: true,
    name,
    failed: S.dvCantReach(device.name),
  });
  return (
    <ToggleTile
      icon={PowerIcon}
      name={name}
      on={known}
      unknown={untold(values)}
      isBusy={isUnderWay(state)}
      onChanged={change}
    />
  );
};
