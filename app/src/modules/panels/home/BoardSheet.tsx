/*
 * Shows the channels of one hub device in a sheet and lets people who may control the panel change
 * them. BoardSheet gets the live states through useHub, picks out those of its device and shows a
 * note, a short text or Channels. Channels lays out switches, levels, readings and actions in that
 * order; all but the readings send their change through `turn`, which passes it to the hub.
 * Without mayControl the controls are still shown, but disabled.
 */
import PlayIcon from "~icons/material-symbols/play-arrow-rounded";
import PowerIcon from "~icons/material-symbols/power-settings-new-rounded";
import {
  Ks,
  KsChip,
  KsIconChip,
  KsLine,
  KsNote,
  KsSheet,
  KsSlider,
  KsSpinner,
  modalOf,
  type LayerHandle,
} from "@/config/themes";
import { tick } from "@/platform/haptics";
import { round } from "@/utils/round";
import { Loaded } from "@/widgets/page/Loaded";
import { panelReason } from "../rpc/panelFailure";
import { channelKey, channelsOf, isOn } from "./channels";
import { hubIcon } from "./HubDisc";
import type { HubChannel, HubDevice, HubLive } from "./HubHome";
import { channelLabel, hubReading, statusOf, whySilent } from "./hubWording";
import styles from "./sheets.module.css";
import { useHub, type Hub, type HubPanel } from "./useHub";

/**
 * PanelHomePage opens either this sheet or WledSheet with the same props, so a change here must
 * suit both.
 */
export interface DeviceSheetProps {
  layer: LayerHandle;
  panel: HubPanel;
  device: HubDevice;
}

/** Every channel of a device of the hub. */
export const BoardSheet = ({ layer, panel, device }: DeviceSheetProps) => {
  // No age limit: states that are already loaded count as fresh when the sheet opens.
  const hub = useHub(panel, { freshFor: Infinity });
  return (
    <KsSheet
      {...modalOf(layer)}
      title={
        <span className={styles.title}>
          <KsIconChip icon={hubIcon(device)} size={40} />
          <bdi>{device.name}</bdi>
        </span>
      }
    >
      <div className={styles.parts}>
        <Loaded small load={hub.live} why={panelReason}>
          {(states) => {
            const live = states.get(device.id);
            // Only a reported `false` counts as offline. A device without an entry in the states
            // has `live` undefined and goes on to the next check.
            if (live?.online === false)
              return <KsNote boxed color={Ks.palette.warning} text={whySilent(live)} />;
            // Catches both a device without a live state and one with an empty channel list. After
            // it `live` is known to be defined, which Channels requires.
            if (!live?.channels.length) return <p className={styles.quiet}>{statusOf(device, live)}</p>;
            return <Channels hub={hub} device={device} live={live} />;
          }}
        </Loaded>
      </div>
    </KsSheet>
  );
};

/**
 * A component and not an element, since it takes the place of PlayIcon as a chip's icon. Being
 * declared outside Channels, it keeps its identity between renders, so the spinner isn't remounted
 * each time.
 */
const Busy = () => <KsSpinner size={18} />;

const Channels = ({ hub, device, live }: { hub: Hub; device: HubDevice; live: HubLive }) => {
  // `to` is 0 or 1 for a switch, the chosen level for a slider and 1 for an action. The result
  // isn't awaited, so the sheet stays usable meanwhile.
  const turn = (channel: HubChannel, to: number) => {
    // Channels of kind "ir" and "rf" also carry the moment of the tap, so two taps on the same one
    // normally give orders that differ. For other kinds, equal orders look the same.
    const at = /^(ir|rf)$/.test(channel.kind) ? performance.now() : undefined;
    void hub.turn([{ device, channel, to, at }]);
  };
  return (
    <>
      <KsLine wrap align="stretch">
        {channelsOf(live, "switch").map((channel) => (
          <KsChip
            key={channelKey(channel)}
            icon={PowerIcon}
            color={Ks.palette.warning}
            check={false}
            selected={isOn(channel)}
            disabled={!hub.mayControl}
            onTap={() => {
              tick();
              // The order names the wanted state, the opposite of the one shown, and not a toggle.
              // A switch shown as on sends 0, and sending that twice still means off.
              turn(channel, isOn(channel) ? 0 : 1);
            }}
          >
            {channelLabel(channel)}
          </KsChip>
        ))}
      </KsLine>
      {channelsOf(live, "level").map((channel) => (
        <KsSlider
          key={channelKey(channel)}
          label={channelLabel(channel)}
          value={channel.value}
          format={(level) => `${round(level)}%`}
          disabled={!hub.mayControl}
          onCommit={(level) => turn(channel, level)}
        />
      ))}
      <dl className={styles.readings}>
        {channelsOf(live, "reading").map((channel) => (
          <div key={channelKey(channel)}>
            <dt>{channelLabel(channel)}</dt>
            <dd>
              <bdi>{hubReading(channel)}</bdi>
            </dd>
          </div>
        ))}
      </dl>
      <KsLine wrap align="stretch">
        {channelsOf(live, "action").map((channel) => (
          <KsChip
            key={channelKey(channel)}
            icon={hub.isTurning({ device, channel, to: 1 }) ? Busy : PlayIcon}
            disabled={!hub.mayControl}
            onTap={() => turn(channel, 1)}
          >
            {channelLabel(channel)}
          </KsChip>
        ))}
      </KsLine>
    </>
  );
};
