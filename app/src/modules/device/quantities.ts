import { S } from "@/generated/S";
import { numberText } from "@/utils/format";
import { uptimeText } from "./statusWords";

/** What a key of a device's readings stands for. */
export interface Quantity {
  readonly name: string;
  /** A value with its unit. */
  readonly text: (value: number) => string;
  /** Whether it can only be on or off. */
  readonly isState: boolean;
  /** The lowest are shown first. */
  readonly rank: number;
}

const measuredIn = (unit: string, decimals?: number) => (value: number) =>
  `${numberText(value, decimals)} ${unit}`;
const plain = (value: number) => numberText(value);
const state = (value: number) => (value ? S.lnOn : S.lnOff);
const watts = (value: number) =>
  Math.abs(value) < 1000 ? measuredIn("W", 0)(value) : measuredIn("kW", 2)(value / 1000);

/** By their keys, the most telling first. "#" stands for the number of a channel. */
const known: readonly [key: string, name: (channel: number) => string, text: Quantity["text"]][] = [
  ["temperature", () => S.evTemp, measuredIn("°C", 1)],
  ["humidity", () => S.evHumidity, measuredIn("%", 0)],
  ["power", () => S.scIcPower, watts],
  ["energy", () => S.egTitle, measuredIn("kWh", 1)],
  ["co2", () => S.lbkCo2, measuredIn("ppm", 0)],
  ["pm25", () => "PM2.5", measuredIn("µg/m³", 0)],
  ["voc", () => "VOC", plain],
  ["lux", () => S.lbkLux, measuredIn("lx", 0)],
  // No unit, because the key doesn't tell whether it is the air or a pipe.
  ["pressure", () => S.evPressure, plain],
  ["sensor#", (channel) => S.dseSensor(channel), plain],
  ["adc#", (channel) => S.daxIn(channel), plain],
  ["counter#", (channel) => S.ctCounterN(channel), plain],
  ["voltage", () => S.egVoltage, measuredIn("V", 1)],
  ["current", () => S.egCurrent, measuredIn("A", 2)],
  ["freq", () => S.egFreq, measuredIn("Hz", 2)],
  ["pf", () => "cos φ", plain],
  ["battery", () => S.lbkBattery, measuredIn("%", 0)],
  ["di#", (channel) => S.ctInputN(channel), state],
  ["do#", (channel) => S.ctOutputN(channel), state],
  ["dac#", (channel) => S.ctDimmerN(channel), plain],
  ["light#", (channel) => S.ctLight(channel), plain],
  ["flag#", (channel) => S.ctFlagN(channel), state],
  ["wifi_rssi", () => S.lbkSignal, measuredIn("dBm", 0)],
  ["uptime_s", () => S.ctDiagUptime, uptimeText],
];

/**
 * @public An unknown key is its own name, and `isState` says how to read it. The meter in an add-on slot reports
 * "addon2_power"; its number is shown only if the device has `severalMeters`.
 */
export const quantityOf = (key: string, { severalMeters = false, isState = false } = {}): Quantity => {
  const [, meter, measured = key] = /^addon(\d+)_(.+)$/.exec(key) ?? [];
  const [, stem, channel] = /^(\D+)(\d+)$/.exec(measured) ?? [];
  const rank = known.findIndex(([one]) => one === measured || (stem !== undefined && one === `${stem}#`));
  const found = known[rank];
  if (!found) return { name: key, text: isState ? state : plain, isState, rank: known.length };
  const [, nameOf, text] = found;
  const name = nameOf(Number(channel));
  return {
    name: meter && severalMeters ? `${name} · ${S.dapMeter(meter)}` : name,
    text,
    isState: text === state,
    rank,
  };
};
