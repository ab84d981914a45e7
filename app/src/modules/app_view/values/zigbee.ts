import { round } from "@/utils/round";
import type { AppBinding } from "../design/AppBinding";
import { numberOrNull } from "./numbers";
import { isTruthy } from "./payload";
import { valueText } from "./transform";

/** @public The low 16 bits in hexadecimal, low byte first: 2100 is "3408". */
export const le16 = (value: number): string =>
  [value, value >> 8].map((byte) => (byte & 0xff).toString(16).padStart(2, "0")).join("");

const share = (value: number, whole: number) => round((Math.min(whole, Math.max(0, value)) * 254) / whole);

/** By the last word of a channel, for those that take a number: per cent, degrees, kelvin, °C. */
const byNumber = new Map<string, (value: number) => object | undefined>([
  ["level", (percent) => ({ kind: "level", ep: 1, level: share(percent, 100) })],
  ["hue", (degrees) => ({ kind: "color", ep: 1, hue: share(degrees, 360), sat: 254 })],
  [
    "cct",
    (kelvin) =>
      kelvin > 0
        ? { kind: "zclcmd", ep: 1, cluster: 768, cmd: 10, data: le16(round(1_000_000 / kelvin)) + le16(0) }
        : undefined,
  ],
  [
    "setpoint",
    (celsius) => ({
      kind: "zclwrite",
      ep: 1,
      cluster: 513,
      attr: 18,
      type: 41,
      data: le16(round(celsius * 100)),
    }),
  ],
]);

/** A blind's tile sends 1 to open and 0 to close, where the gateway counts the other way round. */
const coverCommand = (value: unknown) =>
  ["stop", "2"].includes(valueText(value).trim().toLowerCase()) ? 2 : isTruthy(value) ? 0 : 1;

const control = (channel: string, value: unknown) => {
  const word = /([a-z]+)[^a-z]*$/.exec(channel.toLowerCase())?.[1] ?? "";
  const withNumber = byNumber.get(word);
  if (withNumber) {
    const number = numberOrNull(value);
    return number === undefined ? undefined : withNumber(number);
  }
  if (word === "cover") return { kind: "cover", ep: 1, cmd: coverCommand(value) };
  if (word === "lock") return { kind: "zclcmd", ep: 1, cluster: 257, cmd: isTruthy(value) ? 0 : 1, data: "" };
  return { kind: "onoff", ep: Number(/\d+$/.exec(channel)?.[0]) || 1, cmd: isTruthy(value) ? 1 : 0 };
};

/**
 * A tile's value as a command for a Zigbee gateway, whose number for the device is the binding's index. Undefined
 * where that can't be told: a guess would switch another device, or switch it off.
 */
export const zigbeeParams = ({ channel = "", index }: AppBinding, value: unknown): object | undefined => {
  const command = value == null || index === undefined ? undefined : control(channel, value);
  return command && { action: "control", id: index, ...command };
};
