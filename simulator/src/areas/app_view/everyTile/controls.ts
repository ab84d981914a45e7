/*
 * Builds the zone of tiles that send something, after fitting the line's controller with the parts
 * that answer most of them. A tile's bind joins the channel it shows to the RPC it calls, so the
 * names here have to agree with the keys and methods of the fitted parts. The parts go in before
 * the tiles are bound, and `inLines` then gives the tiles their boxes.
 */
import type { Device } from "../../device/device";
import type { Devices } from "../../device/devices";
import { inLines, output, reading, type Tile, zone } from "../designing";
import { blind, numberFrom, pinLock, setting, textLike } from "./fittings";

/**
 * The channel shown and the method called are separate names, as with "lock" and "unlock". `index`
 * picks a numbered channel: "dac2" goes with 2 and "di4" with 4. The parts fitted below take only
 * `value` and ignore it.
 */
const command = (device: Device | undefined, channel: string, rpc: string, index = 1) => ({
  ...reading(device, channel),
  rpc,
  index,
});

/**
 * The lower-case value is what gets sent: "Boost" goes out as "boost", which the case-sensitive
 * pattern for "mode" accepts.
 */
const named = (...labels: string[]) => labels.map((label) => ({ label, value: label.toLowerCase() }));

/** The packing line's controller also runs the blind, heating, lamp, sign and door lock of its loading bay. */
function fitLoadingBay(line: Device | undefined) {
  // `fit` is given functions of the circuit, so `blind` and `pinLock` stand uncalled while
  // `setting(...)` returns such a function. Start values are not checked, so each has to be one
  // that its own rule accepts, as 21.5 is within 5 to 35.
  const parts = [
    blind,
    pinLock,
    setting("setpoint", "setSetpoint", 21.5, numberFrom(5, 35)),
    setting("mode", "setMode", "auto", textLike(/^(?:off|eco|auto|boost)$/)),
    setting("shift", "setShift", "early", textLike(/^(?:early|late|night)$/)),
    setting("colour", "setColour", "#00a2ff", textLike(/^#[\da-f]{6}$/)),
    setting("pallets", "setPallets", 12, numberFrom(0, 99)),
    setting("sign", "setSign", "Welcome", textLike(/\S/)),
  ];
  for (const part of parts) line?.fit(part);
}

export function controlsZone(devices: Devices) {
  const line = devices.named("KC8-1001");
  fitLoadingBay(line);
  // Two tiles share this binding, the small setpoint and the thermostat, so both show one value.
  // The sign's binding serves two text inputs in the same way.
  const setpoint = command(line, "setpoint", "setSetpoint");
  const sign = command(line, "sign", "setSign");
  // The limits of "Bay heating" repeat the part's range of 5 to 35. Widened here alone, the tile
  // would offer values that the part refuses.
  const small: Omit<Tile, "box">[] = [
    { type: "dimmer", label: "Hall dimmer", bind: command(line, "dac1", "setDac") },
    { type: "knob", label: "Valve", bind: command(line, "dac2", "setDac", 2), opts: { step: 5, unit: "%" } },
    { type: "pushbutton", label: "Horn", bind: output(line, 6), opts: { momentary: true } },
    { type: "scene", label: "Start the line", bind: output(line, 1), opts: { confirm: true } },
    { type: "stepper", label: "Pallets", bind: command(line, "pallets", "setPallets"), opts: { min: 0 } },
    {
      type: "setpoint",
      label: "Bay heating",
      bind: setpoint,
      opts: { min: 5, max: 35, step: 0.5, unit: "°C" },
    },
    {
      type: "modeselect",
      label: "Heating mode",
      bind: command(line, "mode", "setMode"),
      opts: { options: named("Off", "Eco", "Auto", "Boost") },
    },
    {
      type: "select",
      label: "Shift",
      bind: command(line, "shift", "setShift"),
      opts: { options: named("Early", "Late") },
    },
    { type: "doorbell", label: "Gate bell", bind: command(line, "di4", "setFlag", 4) },
    {
      type: "pushbutton",
      label: "Reset rejects",
      bind: command(line, "counter2", "setCounter", 2),
      opts: { onValue: 0 },
    },
    { type: "textinput", label: "Sign at the gate", bind: sign, opts: { maxLength: 24 } },
    {
      type: "secureaction",
      label: "Close the bay",
      bind: command(line, "blind", "setBlind"),
      opts: { requirePin: false, value: "close" },
    },
  ];
  // The cover takes its position from "blind", and its three words are the ones that "setBlind"
  // knows. The new PIN's `minLength` of 4 matches the fewest digits that the lock takes.
  const large: Omit<Tile, "box">[] = [
    { type: "thermostat", label: "Loading bay", bind: setpoint, opts: { currentChannel: "sensor1" } },
    {
      type: "cover",
      label: "Bay blind",
      bind: command(line, "blind_command", "setBlind"),
      opts: { positionChannel: "blind", openValue: "open", stopValue: "stop", closeValue: "close" },
    },
    {
      type: "colorpicker",
      label: "Bay lamp",
      bind: command(line, "colour", "setColour"),
      opts: { sendHex: true },
    },
    {
      type: "secureaction",
      label: "Store door",
      bind: command(line, "lock", "unlock"),
      opts: { buttonText: "Unlock", placeholder: "The demo's is 4711" },
    },
    {
      type: "password",
      label: "New door PIN",
      bind: command(line, "lock", "setPin"),
      opts: { minLength: 4, confirmField: true },
    },
    {
      type: "textinput",
      label: "Note for drivers",
      bind: sign,
      opts: { multiline: true, clearAfterSend: true },
    },
  ];
  return zone("zControls", "Controls", [...inLines(small), ...inLines(large, 4, { rows: 3, from: 6 })], {
    icon: "🎛️",
  });
}
