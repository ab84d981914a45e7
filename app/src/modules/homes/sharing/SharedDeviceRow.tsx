import OffIcon from "~icons/material-symbols/power-off-outline-rounded";
import PowerIcon from "~icons/material-symbols/power-settings-new-rounded";
import { Ks, KsIconButton, KsSpinner } from "@/config/themes";
import { S } from "@/generated/S";
import type { InTurn } from "@/utils/fewAtOnce";
import { Loaded } from "@/widgets/page/Loaded";
import type { OutputChannel, SharedDevice } from "./Home";
import styles from "./SharedDeviceRow.module.css";
import { useSharedDevice } from "./useSharedDevice";

interface Props {
  homeId: string;
  device: SharedDevice;
  inTurn: InTurn;
}

export const SharedDeviceRow = ({ homeId, device, inTurn }: Props) => {
  const { name } = device;
  const { outputs, switching } = useSharedDevice(homeId, device, inTurn);
  const { data: channels = [], error } = outputs;
  const isLoading = outputs.data === undefined && error === undefined;

  const plainButton = (on: boolean) => (
    <KsIconButton
      icon={on ? PowerIcon : OffIcon}
      size={20}
      label={S.hmSwitched(name, on ? S.lnOn : S.lnOff)}
      style={on ? { color: Ks.ink(Ks.palette.success) } : undefined}
      onClick={() => void switching.run({ channel: 1, on, label: name })}
    />
  );
  const chip = ({ idx, on }: OutputChannel) => {
    const isBusy = switching.isBusy(String(idx));
    return (
      <button
        key={idx}
        type="button"
        className={styles.chip}
        aria-pressed={on}
        aria-busy={isBusy || undefined}
        onClick={() => void switching.run({ channel: idx, on: !on, label: S.hmOutput(name, idx) })}
      >
        {isBusy ? <KsSpinner size={14} /> : <PowerIcon />}
        {S.hmOut(idx)}
      </button>
    );
  };
  return (
    <li className={styles.row} aria-label={name}>
      <div className={styles.head}>
        <bdi>{name}</bdi>
        {channels.length === 0 && (isLoading || switching.isBusy()) && (
          <KsSpinner size={16} label={S.ksLoading} />
        )}
        {channels.length === 0 && !isLoading && (
          <span className={styles.plain}>
            {plainButton(true)}
            {plainButton(false)}
          </span>
        )}
      </div>
      {channels.length > 0 && <div className={styles.chips}>{channels.map(chip)}</div>}
      <Loaded small load={outputs} />
    </li>
  );
};
