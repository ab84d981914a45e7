/*
 * Builds the controls that a device's capabilities call for: sliders for values and buttons for
 * single commands. Each capability is tested by itself, so one device can show several blocks.
 * Sliders and gang switches pass their values through toGateway and useCommanded, while buttons
 * hand a finished command to SendButton. The sliders start from the reported status converted into
 * their own unit, and ZbCommand converts the chosen value back for sending.
 */
import type { ComponentProps } from "react";
import { KsSlider, KsSwitchTile } from "@/config/themes";
import { useCommanded } from "@/core/data/useCommanded";
import { S } from "@/generated/S";
import { clamp, round } from "@/utils/round";
import { toGateway } from "../useSend";
import { ZbCommand } from "../ZbCommand";
import type { ZbGateway } from "../ZbGateway";
import { ZbDevice } from "../ZbStatus";
import { Line, Section, SendButton } from "./parts";

/**
 * Starts and ends with the same red, because 0° and 360° are one hue.
 */
const hues = "#ff5252, #ffe14d, #4ddb5e, #4ddbe6, #5266ff, #ee5cf2, #ff5252";
const whites = "#ffb35c, #f7ecd9, #a9cbff";

export interface OfDevice {
  gateway: ZbGateway;
  device: ZbDevice;
}

/** The switch of one endpoint, from 1. */
export const Gang = ({ gateway, device: { id, gangstate, onoff }, ep }: OfDevice & { ep: number }) => {
  const turning = toGateway(gateway, (on: boolean) => ZbCommand.onOff(id, ep, on));
  // Endpoint 1 is at index 0. Where `gangstate` is too short, the device's own `onoff` decides:
  // with [1] and an `onoff` of 0, endpoint 2 shows as off.
  const { value, set } = useCommanded((gangstate[ep - 1] ?? onoff) === 1, turning);
  return <KsSwitchTile title={S.zbGang(ep)} contentPadding={0} value={value} onChanged={set} />;
};

interface SliderProps extends OfDevice, Omit<ComponentProps<typeof KsSlider>, "format" | "value"> {
  unit: string;
  start: number;
  /**
   * Takes the value in the slider's unit and does the conversion itself, so a ZbCommand method can
   * be passed as it is: setLevelPct turns 50 into a level of 127.
   */
  command: (id: number, value: number) => ZbCommand;
}

/** Sends the value once, when the slider is released. */
const CommandSlider = ({ gateway, device, unit, start, command, ...slider }: SliderProps) => {
  const setting = toGateway(gateway, (value: number) => command(device.id, value));
  const { value, set } = useCommanded(start, setting);
  return <KsSlider {...slider} value={value} format={(level) => `${round(level)}${unit}`} onCommit={set} />;
};

export const Controls = (of: OfDevice) => {
  const { gateway, device } = of;
  // Both are scaled from 254: a level of 127 starts the slider at 50%, and a hue of 85 at 120°. An
  // unknown hue of -1 would come out as -1° and is raised to 0. The other sliders also need a
  // start within their range, so an unknown colour temperature becomes 4000 K, one of 100 mireds
  // (10,000 K) is held at 6500, and a missing setpoint becomes 21 °C.
  const { id, level, hue } = device;
  // The command's JSON can serve as the key because no two buttons in a section send the same
  // command. Two equal entries would clash.
  const buttons = (title: string, ...entries: [label: string, command: ZbCommand][]) => (
    <Section title={title}>
      <Line>
        {entries.map(([label, command]) => (
          <SendButton key={JSON.stringify(command)} {...{ gateway, label, command }} />
        ))}
      </Line>
    </Section>
  );
  // "switch", "sensor" and "tuya" have no block here, so a device with only those gets nothing
  // from this component.
  return (
    <>
      {ZbDevice.has(device, "level") && (
        <CommandSlider
          {...of}
          label={S.dvBrightness}
          unit="%"
          start={clamp(round((level * 100) / 254), 0, 100)}
          command={ZbCommand.setLevelPct}
        />
      )}
      {ZbDevice.has(device, "color") && (
        <>
          <CommandSlider
            {...of}
            label={S.zbHue}
            unit="°"
            max={360}
            track={hues}
            start={Math.max(0, round((hue * 360) / 254))}
            command={ZbCommand.setHue}
          />
          <CommandSlider
            {...of}
            label={S.zbWarmCool}
            unit="K"
            min={2700}
            max={6500}
            track={whites}
            start={clamp(ZbDevice.cctKelvin(device) ?? 4000, 2700, 6500)}
            command={ZbCommand.setCct}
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
          {...of}
          label={S.zbSetpoint}
          unit="°C"
          min={5}
          max={35}
          step={0.01}
          start={clamp(ZbDevice.setpoint(device) ?? 21, 5, 35)}
          command={ZbCommand.setpoint}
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
