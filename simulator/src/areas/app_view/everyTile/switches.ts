/*
 * Builds the zone of on/off tiles, each of which shows a state and switches it. Most are bound to
 * outputs of the line or the pump; the rest use the line's flags, which need no wiring.
 */
import type { Devices } from "../../device/devices";
import { inLines, output, reading, zone } from "../designing";

export function switchesZone(devices: Devices) {
  const [line, pump] = ["KC8-1001", "KS1-2001"].map((name) => devices.named(name));
  // One number makes both halves of the binding: `flag(2)` reads "flag2" and sends "setFlag" with
  // index 2.
  const flag = (index: number) => ({
    ...reading(line, `flag${index}`),
    rpc: "setFlag",
    index,
  });
  // "Exhaust fan" and "Canteen cooling" share output 3, so switching one moves the other.
  const tiles = [
    { type: "switch", label: "Hall lights", bind: output(line, 2) },
    { type: "fan", label: "Exhaust fan", bind: output(line, 3) },
    { type: "smartplug", label: "Label printer", bind: output(line, 5) },
    { type: "garage", label: "Dock door", bind: output(line, 7) },
    { type: "robotarm", label: "Conveyor", bind: output(line, 1) },
    { type: "sprinkler", label: "Wash pump", bind: output(line, 4), opts: { confirm: true } },
    { type: "waterheater", label: "Boiler", bind: output(pump, 1) },
    { type: "speaker", label: "Horn", bind: output(line, 6) },
    { type: "toggle", label: "Spare", bind: output(line, 8) },
    { type: "flag", label: "Maintenance", bind: flag(1) },
    { type: "lock", label: "Side gate", bind: flag(2) },
    { type: "ac", label: "Canteen cooling", bind: output(line, 3) },
    { type: "tv", label: "Shift board", bind: flag(3) },
    { type: "rgblight", label: "Sign", bind: flag(4) },
  ];
  return zone("zSwitches", "Switches", inLines(tiles), { icon: "💡" });
}
