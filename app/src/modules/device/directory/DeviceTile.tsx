/*
 * Draws one device row of the directory. A device that isn't described yet first passes through a
 * wrapper that asks for its description; from there on both kinds take the same path. Presence is
 * added next, then the number of outputs decides the end of the row: one gives a switch, more give
 * a count, none gives readings. All of them end in Tile, which lays out icon, name, state, note
 * and menu button.
 */
import { useQuery } from "@tanstack/react-query";
import { useId, type ReactNode } from "react";
import { KsIconChip, KsMoreButton, KsPressable, KsSwitch } from "@/config/themes";
import { useServices } from "@/core/context/services";
import { S } from "@/generated/S";
import { liveOf } from "@/utils/known";
import { DeviceCapabilities } from "../DeviceCapabilities";
import { deviceIcon } from "../deviceWording";
import { outputCount } from "../outputs";
import { OutputState } from "../OutputState";
import { QuickPower } from "../QuickPower";
import { useOutput } from "../useOutput";
import { DeviceReadings } from "./DeviceReadings";
import styles from "./DeviceTile.module.css";
import type { ListedDevice } from "./ListedDevice";
import { Presence } from "./Presence";
import { useDescribed, deviceKeys } from "./useDevices";
import { usePresence } from "./usePresence";

interface Props {
  device: ListedDevice;
  room: string | undefined;
  /** It is the one in the pane beside the list. */
  isChosen: boolean;
  /** What was chosen from its menu is under way. */
  isBusy: boolean;
  onOpen: (device: ListedDevice) => void;
  onMore: (device: ListedDevice) => void;
}

type Live = Props & ReturnType<typeof usePresence>;

/**
 * Two components instead of a condition, because useDescribed is a hook and must not run for some
 * renders only. When `isDescribed` turns true, React mounts a new LiveTile and drops the old one's
 * state.
 */
export const DeviceTile = (props: Props) =>
  props.device.isDescribed ? <LiveTile {...props} /> : <AskingTile {...props} />;

/**
 * `device` comes after the spread, so the described device replaces the one from the props.
 */
const AskingTile = (props: Props) => <LiveTile {...props} device={useDescribed(props.device)} />;

const LiveTile = (props: Props) => {
  const { device } = props;
  // Presence is spread last, so the tiles below take `online` from it and not from the list's
  // `active`.
  const live = { ...props, ...usePresence(device) };
  const outputs = outputCount(device);
  if (outputs === 1) return <SwitchTile {...live} />;
  return (
    <Tile {...live}>
      {outputs > 1 ? S.capOutputs(outputs) : <DeviceReadings device={device} online={live.online} />}
    </Tile>
  );
};

const SwitchTile = (live: Live) => {
  const { device, online } = live;
  const { id, name, capabilities = DeviceCapabilities.standard } = device;
  useUnreported(device, online);
  // The position from the list goes in as `reported`; what the switch shows is `known`, and
  // `state` is defined only while there is an outcome to tell.
  const { known, state, change } = useOutput(
    { deviceId: id, capabilities, channel: 1 },
    { online, name, reported: device.readings["do1"] },
  );
  // Ties the switch to the presence text in Tile, so that a screen reader says both.
  const stateId = useId();
  return (
    <Tile {...live} stateId={stateId} outcome={<OutputState state={state} />} isCommanded={Boolean(state)}>
      <KsSwitch value={liveOf(known)} onChanged={change} semanticLabel={name} describedBy={stateId} />
    </Tile>
  );
};

/** If the list has no position for the output, this asks the device until it answers. */
const useUnreported = ({ id, capabilities, readings }: ListedDevice, online: boolean) => {
  const services = useServices();
  // Stops as soon as the device goes offline or the list brings a "do1" reading.
  useQuery({
    queryKey: deviceKeys.power(id),
    queryFn: () => QuickPower.read(services, id, capabilities),
    enabled: online && !readings["do1"],
    // The error is null after a success, so askAgainAfter can tell an answer from a failure.
    refetchInterval: ({ state }) => QuickPower.askAgainAfter(state.error),
  });
};

/** What matters most after the presence: its alarms, otherwise its troubles, otherwise its room. */
const noteOf = ({ device: { standing }, online, room }: Live) => {
  // Comes before the check for `online`, so 2 alarms show on an offline device too. A count of 0
  // falls through, just like a missing standing.
  if (standing?.alarms)
    return { text: S.ctAlarmCount(standing.alarms), tone: standing.isCritical ? "danger" : "warning" };
  // For an offline device, the presence says enough.
  const trouble = online ? standing?.attention[0] : undefined;
  // Only the first trouble fits. A room has no tone, and without a room Tile leaves the note out.
  return trouble ? { text: trouble, tone: "warning" } : { text: room };
};

interface TileProps extends Live {
  stateId?: string;
  outcome?: ReactNode;
  /** The outcome of a tap replaces the note. */
  isCommanded?: boolean;
  children: ReactNode;
}

const Tile = (props: TileProps) => {
  const { device, online, lastActivity, isChosen, onOpen, onMore, stateId, outcome, children } = props;
  // A tone also marks the whole state line as urgent, as a command does; a room name alone
  // doesn't.
  const note = noteOf(props);
  return (
    <div className={styles.place} aria-current={isChosen || undefined}>
      <KsPressable
        withControls
        scale={0.985}
        className={styles.tile}
        label={device.name}
        onTap={() => onOpen(device)}
        onLongPress={() => onMore(device)}
      >
        <KsIconChip icon={deviceIcon(device)} color={online ? "var(--ks-accent)" : "var(--ks-text-lo)"} />
        <span className={styles.texts}>
          <bdi className={styles.name}>{device.name}</bdi>
          <span className={styles.state} data-urgent={props.isCommanded || note.tone || undefined}>
            <span id={stateId}>
              <Presence online={online} lastActivity={lastActivity} />
            </span>
            {outcome}
            {note.text && !props.isCommanded && (
              <span className={styles.note} data-tone={note.tone}>
                <bdi>{note.text}</bdi>
              </span>
            )}
          </span>
        </span>
        <span className={styles.end}>{children}</span>
        <KsMoreButton
          label={`${S.a11yMore}: ${device.name}`}
          busy={props.isBusy}
          onPressed={() => onMore(device)}
        />
      </KsPressable>
    </div>
  );
};
