/*
 * Draws one device as a card with its icon, name, online state, signal and readings. It keeps no
 * state: what it shows comes from the device passed in, and taps leave through the callbacks.
 * Tapping the card opens the controls only if the device has something to control, whereas a long
 * press or the "more" button opens the menu for every device.
 */
import SirenIcon from "~icons/material-symbols/campaign-outline-rounded";
import ChevronIcon from "~icons/material-symbols/chevron-right-rounded";
import BlindsIcon from "~icons/material-symbols/blinds-outline-rounded";
import HubIcon from "~icons/material-symbols/hub-outline-rounded";
import LampIcon from "~icons/material-symbols/lightbulb-outline-rounded";
import LockIcon from "~icons/material-symbols/lock-outline";
import FanIcon from "~icons/material-symbols/mode-fan-outline";
import PowerIcon from "~icons/material-symbols/power-settings-new-rounded";
import SensorIcon from "~icons/material-symbols/sensors-rounded";
import ThermostatIcon from "~icons/material-symbols/thermostat";
import SwitchIcon from "~icons/material-symbols/toggle-on-outline";
import { Ks, KsCard, KsIconChip, KsLine, KsMoreButton, type Icon } from "@/config/themes";
import { S } from "@/generated/S";
import { OnlinePill } from "@/widgets/NowPill";
import { Readings } from "./Readings";
import styles from "./ZbDeviceTile.module.css";
import { ZbDevice, type Capability } from "./ZbStatus";
import { displayName } from "./zigbeeWording";

/** The first match counts. */
const icons: readonly (readonly [Capability, Icon])[] = [
  ["color", LampIcon],
  ["level", LampIcon],
  ["cover", BlindsIcon],
  ["lock", LockIcon],
  ["siren", SirenIcon],
  ["fan", FanIcon],
  ["thermostat", ThermostatIcon],
  ["sensor", SensorIcon],
  ["switch", SwitchIcon],
];

/**
 * Capabilities are tried in the order of `icons`, so a switch that also has "level" shows a lamp.
 * With no match, a device that has readings counts as a sensor and any other shows the hub.
 */
const iconOf = (device: ZbDevice) =>
  icons.find(([capability]) => ZbDevice.has(device, capability))?.[1] ??
  (device.meas.length > 0 ? SensorIcon : HubIcon);

interface Props {
  device: ZbDevice;
  /**
   * Shows on the "more" button only; the power button depends on `online` alone.
   */
  busy: boolean;
  onOpen: () => void;
  onMenu: () => void;
  onPower: () => void;
}

export const ZbDeviceTile = ({ device, busy, onOpen, onMenu, onPower }: Props) => {
  // An `onoff` of -1 means there is no power state, so a chevron replaces the power button if the
  // device has other controls. An `lqi` of 0 means not reported, so no bars are drawn rather than
  // a weak signal.
  const { online, onoff, lqi, meas } = device;
  const name = displayName(device);
  const hasControl = ZbDevice.hasControl(device);
  return (
    <article aria-label={name}>
      <KsCard withControls label={name} onTap={hasControl ? onOpen : undefined} onLongPress={onMenu}>
        <KsLine gap={4} wrap justify="end">
          <KsIconChip
            icon={iconOf(device)}
            size={46}
            color={online ? Ks.palette.accent : "var(--ks-text-lo)"}
          />
          <div className={styles.texts}>
            <bdi className={styles.name}>{name}</bdi>
            <KsLine>
              <OnlinePill online={online} />
              {lqi > 0 && <SignalBars percent={ZbDevice.signalPct(device)} />}
            </KsLine>
          </div>
          <KsMoreButton busy={busy} onPressed={onMenu} />
          {onoff === -1 ? (
            hasControl && <ChevronIcon className={styles.chevron} />
          ) : (
            <button
              type="button"
              className={styles.power}
              aria-label={S.zbPower}
              aria-pressed={onoff === 1}
              disabled={!online}
              onClick={onPower}
            >
              <PowerIcon />
            </button>
          )}
        </KsLine>
        {meas.length > 0 && <Readings meas={meas} />}
      </KsCard>
    </article>
  );
};

/**
 * The bars share a baseline at y = 12: each starts 2 higher than the one before and is 2 taller.
 * Unlit bars get undefined, because React would write a false `data-on` as an attribute, which a
 * selector on its presence would match.
 */
const SignalBars = ({ percent }: { percent: number }) => {
  // Each full 25% adds a bar to the first: 10% lights one and 50% lights three. The minimum
  // matters at 100%, where 1 + 4 would ask for a fifth bar.
  const lit = Math.min(4, 1 + Math.floor(percent / 25));
  return (
    <svg className={styles.signal} viewBox="0 0 18 12" data-lit={lit} aria-label={S.avSignal(`${percent}%`)}>
      {[0, 1, 2, 3].map((bar) => (
        <rect
          key={bar}
          x={bar * 5}
          y={6 - bar * 2}
          width={3}
          height={6 + bar * 2}
          rx={1}
          data-on={bar < lit || undefined}
        />
      ))}
    </svg>
  );
};
