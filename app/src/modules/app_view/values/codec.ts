import { isNoValue } from "@/utils/read";
import { readJson } from "@/utils/readJson";
import { round } from "@/utils/round";
import type { AppBinding, AppState } from "../design/AppBinding";
import { laidOutJson } from "./laidOutJson";
import { numberOrNull } from "./numbers";
import { onWords, transformed, valueText } from "./transform";

/** A number so long that it would lose its last digits. */
const holdsLongNumber = /[[:,\s]-?\d{16}/;

/**
 * Readings arrive as texts. One becomes a number only where nothing is lost by it: the code "007" and the version
 * "1.10" stay what they are, and `numberOrNull` still reads them.
 */
export const fromWire = (text: string | undefined): unknown => {
  if (text === undefined || isNoValue(text)) return undefined;
  if (text === "true" || text === "false") return text === "true";
  if (/^\s*[{[]/.test(text)) return holdsLongNumber.test(text) ? text : (readJson(text) ?? text);
  const number = Number(text);
  return Number.isFinite(number) && String(number) === text ? number : text;
};

export const valueTypeOf = ({ valueType, rpc }: AppBinding): string =>
  valueType ?? (rpc === undefined || rpc === "setDac" ? "float" : "bool");

/** The words of a kind of tile for on and off, such as "smoke" and "clear". Its devices may report these words. */
export type StateWords = readonly [on: string, off: string];

export const isOnValue = (binding: AppBinding, value: unknown, words?: StateWords): boolean => {
  if (value == null) return false;
  const number = numberOrNull(value);
  // A door that reports "open" is open, even if a number was expected.
  if (number !== undefined && ["float", "int"].includes(valueTypeOf(binding))) return number > 0;
  const word = valueText(value).trim().toLowerCase();
  const { truthy } = binding;
  return truthy.length > 0
    ? truthy.some((on) => on.toLowerCase() === word)
    : number === 1 || word === words?.[0] || onWords.includes(word);
};

export const isOn = (binding: AppBinding, value: unknown, words?: StateWords): boolean =>
  isOnValue(binding, transformed(binding, value), words);

const offWords = ["false", "off", "closed", "no", "inactive"];

/**
 * Whether a reading means on or off at all. A smoke detector's "ERR" must not look calm, unless the design defines
 * what is on.
 */
export const tellsState = (binding: AppBinding, value: unknown, words?: StateWords): boolean => {
  const said = transformed(binding, value);
  const word = valueText(said).trim().toLowerCase();
  return (
    isOnValue(binding, said, words) ||
    (binding.truthy.length > 0 && said != null) ||
    numberOrNull(said) !== undefined ||
    word === words?.[1] ||
    offWords.includes(word)
  );
};

export const readText = (binding: AppBinding, value: unknown): string => {
  const read = transformed(binding, value);
  const text = valueText(read, 2);
  return (valueTypeOf(binding) === "json" ? laidOutJson(text) : undefined) ?? text;
};

/** The design's name and colour for a reading. */
export const stateOf = (binding: AppBinding, value: unknown): AppState | undefined =>
  binding.stateMap.get(valueText(transformed(binding, value)));

/** The same for the device's own value, before any transform, which is how tiles with states look up their words. */
export const reportedStateOf = (binding: AppBinding, value: unknown): AppState | undefined =>
  binding.stateMap.get(valueText(value));

export const stateColor = (binding: AppBinding, value: unknown): string | undefined =>
  stateOf(binding, value)?.color;

export const boolSendValue = ({ onValue, offValue, rpc }: AppBinding, on: boolean): unknown =>
  (on ? onValue : offValue) ?? (rpc === "setDac" ? (on ? 100 : 0) : on);

/** What to send for a text that was picked or typed. */
export const outValue = (binding: AppBinding, text: string): unknown => {
  const number = numberOrNull(text);
  switch (binding.valueType) {
    case "string":
    case "enum":
    case "json":
      return text;
    case "int":
      return round(number ?? 0);
    case "float":
      return number ?? 0;
    case "bool":
      return boolSendValue(binding, isOnValue(binding, text));
    default:
      return number ?? text;
  }
};

const setters = {
  do: "setOutput",
  relay: "setOutput",
  output: "setOutput",
  dac: "setDac",
  flag: "setFlag",
} as const;

/** The command that sets what a channel such as "relay2", "dac1" or "flag3" reports. */
export const setterOf = (channel: string) => {
  const [, kind, digits] = /^(do|relay|output|dac|flag)(\d+)$/.exec(channel) ?? [];
  return kind === undefined
    ? undefined
    : { rpc: setters[kind as keyof typeof setters], index: Number(digits) };
};

/** The output that a channel such as "do3" or "relay2" reports, and the command that switches it. */
export const appOutputOf = (key: string) => {
  const command = setterOf(key);
  return command?.rpc === "setOutput" ? command : undefined;
};

/** The output that a tile switches. What it shows may be something else, such as whether the pump there really runs. */
export const switchedOutput = ({ channel = "", rpc, index }: AppBinding): number | undefined =>
  appOutputOf(channel)?.index ?? (rpc === "setOutput" ? index : undefined);
