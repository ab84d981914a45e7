/*
 * Lets the user switch the outputs of a shared device, with one chip for each output that the
 * backend lists. The row loads the outputs once and hands the same load to the chips, whose
 * switches update it at once. If no outputs are listed, because the load failed or came back
 * empty, a pair of on and off buttons takes their place.
 */
import OffIcon from "~icons/material-symbols/power-off-outline-rounded";
import PowerIcon from "~icons/material-symbols/power-settings-new-rounded";
import { Ks, KsIconButton, KsSkeleton, KsSpinner } from "@/config/themes";
import { isUnderWay } from "@/core/data/useWishes";
import { S } from "@/generated/S";
import { outputCount } from "@/modules/device/outputs";
import type { InTurn } from "@/utils/fewAtOnce";
import { Loaded } from "@/widgets/page/Loaded";
import type { OutputChannel, SharedDevice } from "./Home";
import styles from "./SharedDeviceRow.module.css";
import { useSharedOutputs, useSharedSwitch, type SharedOutputs } from "./useSharedDevice";

interface Props {
  homeId: string;
  device: SharedDevice;
  inTurn: InTurn;
}

export const SharedDeviceRow = ({ homeId, device, inTurn }: Props) => {
  const { name } = device;
  const outputs = useSharedOutputs(homeId, device, inTurn);
  // Serves only the plain on and off buttons; each chip makes its own switch action.
  const { run, state } = useSharedSwitch(homeId, device, outputs);
  // The default makes a missing list look like an empty one, so isLoading below has to test
  // outputs.data itself.
  const { data: channels = [], error } = outputs;
  // An error ends the loading state even without data. That brings up the plain buttons, so a
  // device whose outputs can't be read can still be sent a command.
  const isLoading = outputs.data === undefined && error === undefined;

  // With no known state there is nothing to toggle, so on and off are separate buttons, and both
  // address channel 1.
  const plainButton = (on: boolean) => (
    <KsIconButton
      icon={on ? PowerIcon : OffIcon}
      size={20}
      label={S.hmSwitched(name, on ? S.lnOn : S.lnOff)}
      style={on ? { color: Ks.ink(Ks.palette.success) } : undefined}
      onClick={() => void run({ channel: 1, on, label: name })}
    />
  );
  return (
    <li className={styles.row} aria-label={name}>
      <div className={styles.head}>
        <bdi>{name}</bdi>
        {channels.length === 0 && (isLoading || isUnderWay(state)) && (
          <KsSpinner size={16} label={S.ksLoading} />
        )}
        {channels.length === 0 && !isLoading && (
          <span className={styles.plain}>
            {plainButton(true)}
            {plainButton(false)}
          </span>
        )}
      </div>
      {isLoading && (
        <div className={styles.chips}>
          {Array.from({ length: Math.max(1, outputCount(device)) }, (_, at) => (
            <KsSkeleton key={at} width={72} height={34} radius={17} />
          ))}
        </div>
      )}
      {channels.length > 0 && (
        <div className={styles.chips}>
          {channels.map((channel) => (
            <OutputChip key={channel.idx} {...{ homeId, device, outputs, channel }} />
          ))}
        </div>
      )}
      <Loaded small load={outputs} />
    </li>
  );
};

interface ChipProps extends Omit<Props, "inTurn"> {
  outputs: SharedOutputs;
  channel: OutputChannel;
}

/**
 * Has its own action, so a command under way puts a spinner on this chip and not on its
 * neighbours. A tap sends the opposite of the `on` it was rendered with.
 */
const OutputChip = ({ homeId, device, outputs, channel: { idx, on } }: ChipProps) => {
  const { run, state } = useSharedSwitch(homeId, device, outputs);
  const isBusy = isUnderWay(state);
  return (
    <button
      type="button"
      className={styles.chip}
      aria-pressed={on}
      aria-busy={isBusy || undefined}
      onClick={() => void run({ channel: idx, on: !on, label: S.hmOutput(device.name, idx) })}
    >
      {isBusy ? <KsSpinner size={14} /> : <PowerIcon />}
      {S.hmOut(idx)}
    </button>
  );
};
