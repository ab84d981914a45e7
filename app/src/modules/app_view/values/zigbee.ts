import { ZbCommand } from "@/modules/zigbee/ZbCommand";
import type { AppBinding } from "../design/AppBinding";
import { numberOrNull } from "./numbers";
import { isTruthy } from "./payload";
import { valueText } from "./transform";

/** By the last word of a channel, for those that take a number: per cent, degrees, kelvin, °C. */
const byNumber = new Map<string, (id: number, value: number) => ZbCommand | undefined>([
  ["level", ZbCommand.setLevelPct],
  ["hue", ZbCommand.setHue],
  ["cct", (id, kelvin) => (kelvin > 0 ? ZbCommand.setCct(id, kelvin) : undefined)],
  ["setpoint", ZbCommand.setpoint],
]);

/** A blind's tile sends 1 to open and 0 to close. */
const coverMove = (value: unknown) =>
  ["stop", "2"].includes(valueText(value).trim().toLowerCase()) ? "stop" : isTruthy(value) ? "open" : "close";

/**
 * A tile's value as a command for a Zigbee gateway, whose number for the device is the binding's index. Undefined
 * where that can't be told: a guess would switch another device, or switch it off.
 */
export const zigbeeCommand = ({ channel = "", index }: AppBinding, value: unknown): ZbCommand | undefined => {
  if (value == null || index === undefined) return undefined;
  const word = /([a-z]+)[^a-z]*$/.exec(channel.toLowerCase())?.[1] ?? "";
  const withNumber = byNumber.get(word);
  if (withNumber) {
    const number = numberOrNull(value);
    return number === undefined ? undefined : withNumber(index, number);
  }
  if (word === "cover") return ZbCommand.cover(index, coverMove(value));
  if (word === "lock") return ZbCommand.lock(index, isTruthy(value));
  return ZbCommand.onOff(index, Number(/\d+$/.exec(channel)?.[0]) || 1, isTruthy(value));
};
