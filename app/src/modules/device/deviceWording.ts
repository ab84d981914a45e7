/*
 * Turns a device's readings and capabilities into what a row shows: the keys worth showing, their
 * text and one icon. A key from mainReadings only means that a reading exists, so readingText can
 * still give undefined for it.
 */
import BoltIcon from "~icons/material-symbols/bolt-rounded";
import CarIcon from "~icons/material-symbols/directions-car-outline-rounded";
import ChipIcon from "~icons/material-symbols/memory-outline-rounded";
import LightIcon from "~icons/material-symbols/lightbulb-outline-rounded";
import PowerIcon from "~icons/material-symbols/power-settings-new-rounded";
import ThermostatIcon from "~icons/material-symbols/device-thermostat";
import TuneIcon from "~icons/material-symbols/tune-rounded";
import WaterIcon from "~icons/material-symbols/water-drop-outline-rounded";
import type { Icon } from "@/config/themes";
import * as read from "@/utils/read";
import { DeviceCapabilities } from "./DeviceCapabilities";
import type { ListedDevice } from "./directory/ListedDevice";
import { outputCount } from "./outputs";
import { quantityOf } from "./quantities";

/** The keys to show of a device that has nothing to switch, the most telling first. */
export const mainReadings = ({ readings }: Pick<ListedDevice, "readings">): string[] =>
  ["temperature", "humidity", "power", "addon1_power"].filter((key) => readings[key]).slice(0, 2);

/** A reading in words; undefined for what is no number. */
export const readingText = (key: string, value: string | undefined) => {
  const { name, text } = quantityOf(key);
  const figure = read.numeric(value);
  return figure === undefined ? undefined : { name, text: text(figure) };
};

/** @public What kind of thing it is, at a glance. */
export const deviceIcon = (device: Pick<ListedDevice, "capabilities" | "readings">): Icon => {
  // A device without a description has no capabilities yet, so the standard ones stand in.
  const { capabilities = DeviceCapabilities.standard, readings } = device;
  const outputs = outputCount(device);
  // The first match wins, so the order matters: a vehicle with three outputs still gets the car,
  // and a wled device with one output gets the power icon, not the light.
  if (capabilities.vehicle || capabilities.fleet) return CarIcon;
  if (outputs > 1) return TuneIcon;
  if (outputs === 1) return PowerIcon;
  if (capabilities.wled) return LightIcon;
  // Tests for the reading, not its value: a temperature of "0" counts too.
  if (readings["temperature"]) return ThermostatIcon;
  if (capabilities.water) return WaterIcon;
  return capabilities.energy ? BoltIcon : ChipIcon;
};
