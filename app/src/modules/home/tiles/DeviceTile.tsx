import { memo, type ReactNode } from "react";
import { Ks, KsSwitch, showSnack } from "@/config/themes";
import { useLogin, useServices } from "@/core/context/services";
import { useLoad } from "@/core/data/useLoad";
import { S } from "@/generated/S";
import { DeviceCapabilities } from "@/modules/device/DeviceCapabilities";
import { DeviceCapsStore } from "@/modules/device/DeviceCapsStore";
import { QuickPower } from "@/modules/device/QuickPower";
import { useOutput } from "@/modules/device/useOutput";
import { navigateTo } from "@/utils/appRouter";
import { pathTo } from "@/utils/paths";
import type { DeviceLite } from "@/utils/services/brand/DeviceLite";
import { homeKey, useLatest } from "../loads";
import { iconOfType, readingOf, readingText, type Reading } from "./readings";
import { Figure, Line, LiveDot, Name, Tile, Top } from "./Tile";
import { useReading } from "./useReading";

const { accent: blue, teal } = Ks.palette;
const idle = "var(--ks-text-lo)";

/** The one output of a device that has just one, as the device itself tells it. */
const usePower = (deviceId: string, enabled: boolean) => {
  const services = useServices();
  const load = async () => {
    // A board that counts from 0 would be switched at the wrong output.
    const capabilities = (await DeviceCapsStore.instance(services).load(deviceId)) ?? DeviceCapabilities.standard;
    const only = await QuickPower.read(services.client, deviceId, capabilities);
    if (!only) return null;
    const reported = { ts: Date.now(), value: only.on ? "1" : "0" };
    return { output: { deviceId, capabilities, channel: only.channel }, reported };
  };
  const { data } = useLoad({ key: homeKey("power", deviceId), load, enabled });
  return enabled ? data : undefined;
};

type Power = NonNullable<ReturnType<typeof usePower>>;

export const DeviceTile = memo(({ device }: { device: DeviceLite }) => {
  const latest = useLatest();
  const reading = readingOf(latest.data?.[device.id]);
  const mayControl = useLogin(({ user }) => QuickPower.mayControl(user));
  const isPlain = !reading && (latest.data ?? latest.error) !== undefined;
  const power = usePower(device.id, device.active && mayControl && isPlain);

  if (reading) return <Measuring device={device} reading={reading} />;
  if (power) return <Switching device={device} power={power} />;
  // Nobody knows whether this one is on.
  return (
    <Frame device={device}>
      <Top icon={iconOfType(device.type)} color={idle} />
      <Name>{device.name}</Name>
      <Line>
        {device.active && <LiveDot />}
        {device.active ? S.dvOnline : S.dvOffline}
      </Line>
    </Frame>
  );
});

const Frame = ({ device: { id, name }, on, children }: { device: DeviceLite; on?: boolean; children: ReactNode }) => (
  <Tile
    label={name}
    tint={on ? blue : undefined}
    onTap={() => navigateTo(pathTo("/devices/device/:id/control", { id, name }))}
  >
    {children}
  </Tile>
);

const Measuring = ({ device, reading }: { device: DeviceLite; reading: Reading }) => (
  <Frame device={device}>
    <Top icon={reading.icon} color={device.active ? teal : idle}>
      {device.active ? <LiveDot /> : <Line>{S.dvOffline}</Line>}
    </Top>
    <Name>{device.name}</Name>
    <Figure value={readingText(useReading(device.id, reading))} unit={reading.unit} />
  </Frame>
);

const Switching = ({ device, power: { output, reported } }: { device: DeviceLite; power: Power }) => {
  const { name } = device;
  const onFailed = () => void showSnack(S.dvCantReach(name));
  const { on = false, state, change } = useOutput(output, { online: true, name, reported, onFailed });
  return (
    <Frame device={device} on={on}>
      <Top icon={iconOfType(device.type)} color={on ? blue : idle}>
        <KsSwitch semanticLabel={name} value={on} onChanged={state === "sent" ? undefined : change} />
      </Top>
      <Name>{name}</Name>
      <Line color={on ? blue : undefined}>
        <LiveDot />
        {on ? S.whOn : S.whOff}
      </Line>
    </Frame>
  );
};
