import { useState } from "react";
import { KsSwitchTile } from "@/config/themes";
import { useCommanded } from "@/core/data/useCommanded";
import { S } from "@/generated/S";
import { clamp, round } from "@/utils/round";
import { ZbCommand } from "../ZbCommand";
import type { ZbGateway } from "../ZbGateway";
import { ZbDevice } from "../ZbStatus";
import { whyNotSent } from "../zigbeeWording";
import { CommandSlider } from "./CommandSlider";
import { Line, Section, SendButton } from "./parts";

const hues = "#ff5252, #ffe14d, #4ddb5e, #4ddbe6, #5266ff, #ee5cf2, #ff5252";
const whites = "#ffb35c, #f7ecd9, #a9cbff";

export interface OfDevice {
  gateway: ZbGateway;
  device: ZbDevice;
}

/** The switch of one endpoint, from 1. */
export const Gang = ({ gateway, device, ep }: OfDevice & { ep: number }) => {
  const [taken, setTaken] = useState((device.gangstate[ep - 1] ?? device.onoff) === 1);
  const sent = useCommanded(taken, {
    command: (on) => ({ to: `${gateway.id} zigbee${device.id} ${ep}`, stops: !on, name: device.name }),
    run: (on) => gateway.send(ZbCommand.onOff(device.id, ep, on)).then(() => setTaken(on)),
    failed: whyNotSent,
  });
  return (
    <KsSwitchTile
      title={S.zbGang(ep)}
      contentPadding={0}
      value={sent.value}
      onChanged={(on) => sent.set(on)}
    />
  );
};

/** What the capability bits of a device call for. */
export const Controls = ({ gateway, device }: OfDevice) => {
  const { id, level, hue } = device;
  const sending = (command: (id: number, value: number) => ZbCommand) => (value: number) =>
    gateway.send(command(id, value));
  const buttons = (title: string, ...entries: [label: string, command: ZbCommand][]) => (
    <Section title={title}>
      <Line>
        {entries.map(([label, command]) => (
          <SendButton key={JSON.stringify(command)} {...{ gateway, label, command }} />
        ))}
      </Line>
    </Section>
  );
  return (
    <>
      {ZbDevice.has(device, "level") && (
        <CommandSlider
          label={S.dvBrightness}
          thing={`${gateway.id} zigbee${id} level`}
          stopsAtZero
          unit="%"
          start={clamp(round((level * 100) / 254), 0, 100)}
          send={sending(ZbCommand.setLevelPct)}
        />
      )}
      {ZbDevice.has(device, "color") && (
        <>
          <CommandSlider
            label={S.zbHue}
            thing={`${gateway.id} zigbee${id} hue`}
            unit="°"
            max={360}
            track={hues}
            start={Math.max(0, round((hue * 360) / 254))}
            send={sending(ZbCommand.setHue)}
          />
          <CommandSlider
            label={S.zbWarmCool}
            thing={`${gateway.id} zigbee${id} white`}
            unit="K"
            min={2700}
            max={6500}
            track={whites}
            start={clamp(ZbDevice.cctKelvin(device) ?? 4000, 2700, 6500)}
            send={sending(ZbCommand.setCct)}
          />
        </>
      )}
      {ZbDevice.has(device, "cover") &&
        buttons(
          S.zbCover,
          [S.zbOpen, ZbCommand.cover(id, "open")],
          [S.aeStop, ZbCommand.cover(id, "stop")],
          [S.close, ZbCommand.cover(id, "close")],
        )}
      {ZbDevice.has(device, "thermostat") && (
        <CommandSlider
          label={S.zbSetpoint}
          thing={`${gateway.id} zigbee${id} setpoint`}
          unit="°C"
          min={5}
          max={35}
          step={0.01}
          start={clamp(ZbDevice.setpoint(device) ?? 21, 5, 35)}
          send={sending(ZbCommand.setpoint)}
        />
      )}
      {ZbDevice.has(device, "lock") &&
        buttons(S.zbLock, [S.zbLock, ZbCommand.lock(id, true)], [S.zbUnlock, ZbCommand.lock(id, false)])}
      {ZbDevice.has(device, "siren") &&
        buttons(
          S.scKindSiren,
          [S.scSound, ZbCommand.siren(id, true)],
          [S.aeStop, ZbCommand.siren(id, false)],
        )}
      {ZbDevice.has(device, "fan") &&
        buttons(
          S.zbFan,
          [S.lnOff, ZbCommand.fanMode(id, "off")],
          [S.zbLow, ZbCommand.fanMode(id, "low")],
          [S.zbMed, ZbCommand.fanMode(id, "medium")],
          [S.zbHigh, ZbCommand.fanMode(id, "high")],
          [S.zbAuto, ZbCommand.fanMode(id, "auto")],
        )}
    </>
  );
};
