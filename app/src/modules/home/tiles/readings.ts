/*
 * Picks the one measurement that stands for a device, with its unit and icon, and the icon for a
 * type of device. The order of `quantities` decides: readingOf takes the first key that holds a
 * number, and readingText writes such a number for people.
 */
import AirIcon from "~icons/material-symbols/air-rounded";
import DustIcon from "~icons/material-symbols/blur-on-rounded";
import Co2Icon from "~icons/material-symbols/co2-rounded";
import BoardIcon from "~icons/material-symbols/developer-board-outline-rounded";
import CarIcon from "~icons/material-symbols/directions-car-outline-rounded";
import SunIcon from "~icons/material-symbols/light-mode-rounded";
import BulbIcon from "~icons/material-symbols/lightbulb-outline-rounded";
import LockIcon from "~icons/material-symbols/lock-outline";
import SensorIcon from "~icons/material-symbols/sensors-rounded";
import GaugeIcon from "~icons/material-symbols/speed-rounded";
import ThermometerIcon from "~icons/material-symbols/thermostat-rounded";
import DropIcon from "~icons/material-symbols/water-drop-rounded";
import type { Icon } from "@/config/themes";
import { numberText } from "@/utils/format";
import * as read from "@/utils/read";
import { round } from "@/utils/round";
import type { LiveValue } from "@/utils/services/live/LiveValues";

/** A device shows the first of these that it has. */
const quantities = [
  { key: "temperature", unit: "°C", icon: ThermometerIcon },
  { key: "humidity", unit: "%", icon: DropIcon },
  { key: "co2", unit: "ppm", icon: Co2Icon },
  { key: "pm25", unit: "µg", icon: DustIcon },
  { key: "voc", unit: "", icon: AirIcon },
  { key: "lux", unit: "lx", icon: SunIcon },
  { key: "pressure", unit: "hPa", icon: GaugeIcon },
];

export const readingKeys = quantities.map(({ key }) => key);

/**
 * Derived from readingOf, without its undefined, so a field added there appears here too.
 */
export type Reading = NonNullable<ReturnType<typeof readingOf>>;

export const readingOf = (latest: Readonly<Record<string, LiveValue>> = {}) => {
  // A value that read.numeric can't read is passed over like a missing one: a device with an
  // unreadable temperature and a humidity of 40 shows the humidity.
  const quantity = quantities.find(({ key }) => read.numeric(latest[key]?.value) !== undefined);
  // `fetched` keeps the value as it was loaded; useReading and useNumericReading hand it on to
  // useKnown.
  return quantity && { ...quantity, fetched: latest[quantity.key] };
};

/** 21.5, but 1013. */
export const readingText = (value: number) =>
  Math.abs(value) >= 100 ? String(round(value)) : numberText(value, 1);

/**
 * The first match wins, anywhere in the type and in either case: "Light sensor" gets the bulb, as
 * light stands before sensor. Keep the patterns without the g flag, with which test would remember
 * its position between calls.
 */
const types: readonly (readonly [RegExp, Icon])[] = [
  [/light|lamp/i, BulbIcon],
  [/fan/i, AirIcon],
  [/sensor/i, SensorIcon],
  [/lock/i, LockIcon],
  [/gps|vehicle/i, CarIcon],
];

export const iconOfType = (type = "", otherwise: Icon = BoardIcon) =>
  types.find(([words]) => words.test(type))?.[1] ?? otherwise;
