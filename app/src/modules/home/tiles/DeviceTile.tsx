/*
 * Draws one device in the form that its data allows. If its latest values contain a reading,
 * `Measuring` shows the figure; otherwise `Plain` shows a switch, or just whether the device is
 * online. Both ask `usePower` for the output, which decides between the switchable or lit form and
 * the simple one. Each form ends in `Frame`, where a tap opens the control page of the device.
 */
import type { ReactNode } from "react";
import { Ks, KsSwitch, type Icon } from "@/config/themes";
import { useLoad } from "@/core/data/useLoad";
import { useViewer, whoMayControl } from "@/core/navigation/access";
import { S } from "@/generated/S";
import { DeviceCapabilities } from "@/modules/device/DeviceCapabilities";
import { deviceIcon } from "@/modules/device/deviceWording";
import type { Output } from "@/modules/device/outputs";
import { QuickPower } from "@/modules/device/QuickPower";
import { presence } from "@/modules/device/statusWords";
import { useOutput } from "@/modules/device/useOutput";
import { navigateTo } from "@/utils/appRouter";
import { liveOf, saidLast } from "@/utils/known";
import { memo } from "@/utils/locale/memo";
import { pathTo } from "@/utils/paths";
import type { DeviceLite } from "@/utils/services/brand/DeviceLite";
import { useTimeText } from "@/utils/useNow";
import { useKnownText } from "@/widgets/useKnownText";
import { homeKey, useCapabilitiesOf, useDevices, useLatestOf } from "../loads";
import { iconOfType, readingOf, readingText, type Reading } from "./readings";
import { Figure, Line, LiveDot, Name, Tile, Top } from "./Tile";
import { useNumericReading } from "./useNumericReading";

const { accent: blue, teal } = Ks.palette;
const idle = "var(--ks-text-lo)";

/** The output of a device that has just one, as the device reports it. */
const usePower = (
  { id: deviceId, active }: DeviceLite,
  described: DeviceCapabilities | null | undefined,
  isWanted: boolean,
) => {
  const mayControl = whoMayControl(useViewer());
  // `null` and undefined differ here. `null` takes the standard capabilities and may go on to be
  // switched, while undefined means not known yet and is stopped by `mayHaveOne`. A description
  // without `output_num` counts as one output.
  const capabilities = described ?? DeviceCapabilities.standard;
  // Without knowing how the board numbers its outputs, a tap might switch the wrong one.
  const mayHaveOne = described !== undefined && (capabilities.output_num ?? 1) === 1;
  const enabled = isWanted && active && mayControl && mayHaveOne;
  const { data } = useLoad({
    key: homeKey("power", deviceId),
    load: (services) => QuickPower.read(services, deviceId, capabilities),
    enabled,
    every: (_, error) => QuickPower.askAgainAfter(error),
  });
  // Data from an earlier load may outlast the conditions for it. Dropping it takes the switch away
  // as soon as one of them fails, such as when the device goes offline.
  return enabled ? data : undefined;
};

export const DeviceTile = memo(({ device }: { device: DeviceLite }) => {
  const { data, error } = useLatestOf(device.id);
  const reading = readingOf(data ?? undefined);
  return reading ? (
    <Measuring device={device} reading={reading} />
  ) : (
    <Plain device={device} mayAsk={(data ?? error) !== undefined} />
  );
});

/**
 * `mayAsk` holds the power request back while it is open whether the device has a reading.
 * Otherwise a sensor would be asked for an output during the moment before it moves to
 * `Measuring`.
 */
const Plain = ({ device, mayAsk }: { device: DeviceLite; mayAsk: boolean }) => {
  const capabilities = useCapabilitiesOf(device.id).data;
  const power = usePower(device, capabilities, mayAsk);
  // Most types are only a model code, so the capabilities decide.
  const icon = iconOfType(device.type, capabilities ? deviceIcon({ capabilities, readings: {} }) : undefined);

  if (power) return <Switching device={device} icon={icon} power={power} />;
  // It is unknown whether this one is on.
  return (
    <Frame device={device}>
      <Top icon={icon} color={idle} />
      <Name>{device.name}</Name>
      <Presence isOnline={device.active} />
    </Frame>
  );
};

/**
 * Whether a device is online comes from the device list. After a failed load of that list the flag
 * may be out of date, so the text says unknown instead.
 */
const Presence = ({ isOnline }: { isOnline: boolean }) => {
  if (useDevices().error !== undefined) return <Line>{S.cpUnknown}</Line>;
  return (
    <Line>
      {isOnline && <LiveDot />}
      {isOnline ? S.dvOnline : S.dvOffline}
    </Line>
  );
};

const Frame = ({
  device: { id, name },
  on,
  children,
}: {
  device: DeviceLite;
  on?: boolean | undefined;
  children: ReactNode;
}) => (
  <Tile
    label={name}
    tint={on ? blue : undefined}
    onTap={() => navigateTo(pathTo("/devices/device/:id/control", { id, name }))}
  >
    {children}
  </Tile>
);

interface Measurement {
  device: DeviceLite;
  reading: Reading;
}

/** A plug with a meter is lit while it is on, like one that only switches. Most sensors have no output. */
const Measuring = (props: Measurement) => {
  const capabilities = useCapabilitiesOf(props.device.id).data;
  // Stricter than `usePower` itself, which takes a missing `output_num` for one output. Here the
  // number must be stated as 1, so a sensor that doesn't mention outputs isn't asked.
  const power = usePower(props.device, capabilities, capabilities?.output_num === 1);
  return power ? <Powered {...props} power={power} /> : <Measured {...props} />;
};

/**
 * A component of its own because `useOutput` needs an output, and a hook can't be called only when
 * there is one.
 */
const Powered = ({ power, ...measured }: Measurement & { power: Output }) => {
  const { known } = useOutput(power, { online: true, name: measured.device.name });
  return <Measured {...measured} on={liveOf(known)} />;
};

const Measured = ({ device, reading, on = false }: Measurement & { on?: boolean | undefined }) => {
  const known = useNumericReading(device.id, reading);
  const value = saidLast(known);
  // Both are needed: a live value from a device that is listed as offline isn't shown as live.
  const isLive = known.is === "live" && device.active;
  // Worked out on each render since it is a hook, but shown only when the value isn't live. An old
  // value gives the time it was last known; without one, the text is just offline. The figure
  // itself stays on the last value, or a dash if there has been none.
  const lost = useTimeText((now) =>
    known.is === "old" ? presence({ online: false, lastActivity: known.at }, now) : S.dvOffline,
  );
  return (
    <Frame device={device} on={on}>
      <Top icon={reading.icon} color={on ? blue : isLive ? teal : idle}>
        {isLive ? <LiveDot /> : <Line>{lost}</Line>}
      </Top>
      <Name>{device.name}</Name>
      <Figure value={value === undefined ? "—" : readingText(value)} unit={reading.unit} />
    </Frame>
  );
};

const Switching = ({ device, icon, power }: { device: DeviceLite; icon: Icon; power: Output }) => {
  const { name } = device;
  // `online` can be fixed to true, because `usePower` hands out an output only while the device is
  // active.
  const { known, state, change } = useOutput(power, { online: true, name, failed: S.dvCantReach(name) });
  // An unknown state is coloured like off. The switch gets the value without this fallback, so it
  // can tell unknown from off.
  const on = liveOf(known) ?? false;
  const text = useKnownText(known, (isOn) => (isOn ? S.whOn : S.whOff));
  return (
    <Frame device={device} on={on}>
      <Top icon={icon} color={on ? blue : idle}>
        <KsSwitch semanticLabel={name} value={liveOf(known)} onChanged={change} />
      </Top>
      <Name>{name}</Name>
      <Line color={on ? blue : undefined}>
        {known.is === "live" && <LiveDot />}
        {state === "asked" ? S.appUpChecking : text}
      </Line>
    </Frame>
  );
};
