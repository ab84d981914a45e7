/*
 * Lets a hub read and command one of the company's devices as a member of its network. Each call
 * looks the device up anew by address and token, so a changed pairing takes effect at once.
 * Reading turns the device's signals and settings into the hub's channels; commanding goes the
 * other way, into the board's own calls. Channels count from 0 on the hub and from 1 on the board.
 */
import type { Ground } from "../../../ground";
import { isRecord, listOf } from "../../../json";
import { type Params, refusalIn, whole } from "../../device/board/part";
import type { Device } from "../../device/device";
import { type Member, refuse } from "./member";

/** The key of a board's signal, the hub's kind of channel for it, and the section that names it. */
const CHANNELS = [
  [/^do(\d+)$/, "output", "output"],
  [/^flag(\d+)$/, "flag", ""],
  [/^dac(\d+)$/, "dac", "adc_dac"],
  [/^di(\d+)$/, "input", "input"],
  [/^adc(\d+)$/, "adc", "adc_dac"],
  [/^sensor(\d+)$/, "sensor", "sensor"],
  [/^counter(\d+)$/, "counter", "counters"],
  [/^addon(\d+)_power$/, "energy", "addon"],
] as const;

/** The rows of a section, under this name or else its only list. */
const rowsIn = (device: Device, section: string, name = "") => {
  // The name matters where a section holds several lists, as "adc_dac" can for both "adc" and
  // "dac".
  const reply = device.settings(section);
  const lists = isRecord(reply) ? reply : {};
  return listOf(lists[name] ?? Object.values(lists).find(Array.isArray)).filter(isRecord);
};

function channelsOf(device: Device, now: number) {
  const at = (key: string) => device.signals.get(key)?.at(now);
  const measured = CHANNELS.flatMap(([pattern, kind, section]) => {
    const rows = rowsIn(device, section, kind);
    return [...device.signals.keys()]
      .filter((key) => pattern.test(key))
      .map((key) => {
        // The filter above guarantees the match. "do1" gives 0, the place of its row in the
        // section, and `translate` adds the 1 back.
        const idx = Number(pattern.exec(key)![1]) - 1;
        const { name = "", unit } = rows[idx] ?? {};
        const v2 = kind === "energy" ? at(`addon${idx + 1}_energy`) : undefined;
        return { kind, idx, name, v: Number(at(key)), v2, unit: typeof unit === "string" ? unit : "" };
      });
  });
  const climate = { kind: "sensor", idx: 0, name: "Climate", v: at("temperature"), v2: at("humidity") };
  // The index is taken before empty slots drop out. With only the first and third learned, the
  // channels are 0 and 2, and a command still reaches the right slot.
  const learned = ["ir", "rf"].flatMap((kind) =>
    rowsIn(device, kind).flatMap(({ name, state }, idx) => (state ? [{ kind, idx, name }] : [])),
  );
  const scenes = rowsIn(device, "local_scenes").map(({ name }, idx) => ({ kind: "scene", idx, name }));
  return [...measured, ...(climate.v === undefined ? [] : [climate]), ...scenes, ...learned];
}

/** The board's own command for a command of the hub, which counts channels from 0. */
function translate({ kind, index, mode, value }: Params) {
  // Kind 1 with index 0 becomes `setOutput` for output 1. Kinds not in the table, such as those of
  // sensors, are refused.
  const id = whole(index) + 1;
  const commands: Record<number, [string, Params]> = {
    1: ["setOutput", { index: id, value: mode }],
    2: ["irrf", { kind: "ir", cmd: "send", id }],
    3: ["irrf", { kind: "rf", cmd: "send", id }],
    4: ["runLocalScene", { id }],
    9: ["setDac", { index: id, value }],
    10: ["setFlag", { index: id, value: mode }],
  };
  return commands[whole(kind)] ?? refuse("device.noChannel");
}

/** One of the company's devices, reached in the local network with the token that the hub was given. */
export function board({ devices, clock, deviceAnswers }: Ground, host: string, token: string): Member {
  // Returns the device, or the reason as a word, which `live` reports as its error and `control`
  // puts in its refusal code. A device that does not answer is "unreachable" even if its token is
  // wrong too.
  const reach = () => {
    const device = [...devices.all.values()].find((one) => devices.network.pairingOf(one)?.ip === host);
    if (!device?.active || !deviceAnswers(device.record.id)) return "unreachable";
    return devices.network.pairingOf(device)?.token === token ? device : "token";
  };
  return {
    kind: "kestrin",
    host,
    live() {
      const device = reach();
      if (typeof device === "string") return { online: false, error: device, channels: [] };
      return { online: true, channels: channelsOf(device, clock.now()) };
    },
    control(command) {
      const device = reach();
      if (typeof device === "string") refuse(`device.${device}`);
      else if (refusalIn(device.callLocally(...translate(command)))) refuse("device.refused");
    },
  };
}
