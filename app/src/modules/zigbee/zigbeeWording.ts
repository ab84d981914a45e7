/*
 * Turns Zigbee data and errors into the words on screen. Translated texts come from `S`, while
 * protocol terms, cluster names and a few measurement names are the same in every language. Kinds
 * and clusters that the tables lack are shown by number, so new devices still get a readable line.
 */
import { S } from "@/generated/S";
import { round } from "@/utils/round";
import { whyNotDone } from "@/utils/services/failure/whyNotDone";
import type { ZbDevice, ZbEndpoint, ZbGenericAttr, ZbMeas, ZbStatus } from "./ZbStatus";

/** The protocol's own terms, the same in every language. */
export const terms = {
  zigbee: "Zigbee",
  dataPoint: "TUYA DATAPOINT (EF00)",
  dataPointId: "DP id",
  rawZcl: "RAW ZCL",
  endpoint: "EP",
  commandOrAttribute: "Cmd/Attr",
};

/**
 * `||` also passes over empty strings. Ids are shown one higher: 3 is "Device 4".
 */
export const displayName = ({ name, model, id }: ZbDevice) => name || model || S.zbDeviceN(id + 1);

export const networkLine = ({ count, link, channel }: ZbStatus) =>
  `${S.cpDevices(count)} · ${link ? S.zbChannel(channel) : S.zbLinkDown}`;

export const whyNoStatus = (error: unknown): string =>
  whyNotDone(error, S.zbMakeSureOnline, { away: S.zbMakeSureOnline });

export const whyNotSent = (error: unknown): string =>
  whyNotDone(error, S.cmSomethingWrong, {
    away: S.zbNotResponding,
    // What the device said is added in brackets, if it said anything.
    device: (_, said) => (said ? `${S.zbRefused} (${said})` : S.zbRefused),
  });

/** A kind without a unit is binary. */
const measKinds = (): Readonly<Record<number, readonly [name: string, unit?: string]>> => ({
  1: [S.evTemp, "°C"],
  2: [S.evHumidity, "%"],
  3: [S.evPressure, "hPa"],
  4: [S.zbIlluminance, "lx"],
  5: ["CO₂", "ppm"],
  6: ["PM2.5", "µg/m³"],
  9: [S.zbSoil, "%"],
  11: [S.egVoltage, "V"],
  12: [S.egCurrent, "A"],
  13: [S.wlPower, "W"],
  14: [S.whEnergy, "kWh"],
  17: [S.zbSetpoint, "°C"],
  18: [S.zbLocalTemp, "°C"],
  19: [S.zbValve, "%"],
  20: [S.fxBattery, "%"],
  30: [S.zbPresence],
  31: [S.zbMotion],
  32: [S.zbContact],
  33: [S.zbLeak],
  34: [S.zbSmoke],
  35: [S.zbGas],
  36: [S.zbVibration],
  37: [S.zbTamper],
  38: [S.zbLowBattery],
});

export const measWords = ({ k, value }: ZbMeas): { name: string; display: string } => {
  // Rounds to tenths before `toFixed`, or -4 would read "-0.0": -0.4 is rounded to zero first and
  // gives "0.0". 1234 becomes 123, then "12.3".
  const number = value % 100 === 0 ? String(value / 100) : (round(value / 10) / 10).toFixed(1);
  const [name, unit] = measKinds()[k] ?? [];
  if (name === undefined) return { name: `attr${k}`, display: number };
  // Without a unit, 0 is no and any other value yes.
  return { name, display: unit ? `${number} ${unit}` : value === 0 ? S.no : S.yes };
};

const clusterNames: Readonly<Record<number, string>> = {
  0x0000: "Basic",
  0x0001: "Power",
  0x0006: "On/Off",
  0x0008: "Level",
  0x000a: "Time",
  0x0102: "Window covering",
  0x0201: "Thermostat",
  0x0202: "Fan",
  0x0204: "Thermostat UI",
  0x0300: "Color",
  0x0400: "Illuminance",
  0x0402: "Temperature",
  0x0403: "Pressure",
  0x0405: "Humidity",
  0x0406: "Occupancy",
  0x0500: "IAS zone",
  0x0702: "Metering",
  0x0b04: "Electrical",
  0xef00: "Tuya",
};

/**
 * Pads to four digits, so 6 is 0x0006. Longer numbers aren't cut.
 */
const hex = (number: number) => `0x${number.toString(16).padStart(4, "0")}`;

export const endpointLine = ({ ep, caps }: ZbEndpoint) => `ep ${ep} · caps 0x${caps.toString(16)}`;

/**
 * The type of `clusterNames` promises a name for every number, but a lookup can miss: 0xfc00 then
 * stands for itself.
 */
export const attributeName = ({ c, a }: ZbGenericAttr) => `${clusterNames[c] ?? hex(c)} · ${hex(a)}`;
