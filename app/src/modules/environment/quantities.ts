/*
 * Holds the label, unit and icon of each quantity, and builds from them the captions and readings
 * that cards and sheets show. Both functions cope with a quantity that has no unit: `captionOf`
 * leaves out the brackets, and `readingText` trims the space that would trail.
 */
import DustIcon from "~icons/material-symbols/blur-on-rounded";
import Co2Icon from "~icons/material-symbols/co2-rounded";
import SunIcon from "~icons/material-symbols/light-mode-outline-rounded";
import FlaskIcon from "~icons/material-symbols/science-outline-rounded";
import GaugeIcon from "~icons/material-symbols/speed-outline-rounded";
import ThermometerIcon from "~icons/material-symbols/device-thermostat-rounded";
import DropIcon from "~icons/material-symbols/water-drop-outline-rounded";
import type { Icon } from "@/config/themes";
import { S } from "@/generated/S";
import { fixed } from "@/utils/fixed";
import type { EnvKey } from "./Location";

/**
 * The record covers every `EnvKey`, so a key added to `envKeys` doesn't compile until it has an
 * entry here. Labels are functions, so their text is looked up when shown and not once on import.
 */
export const quantities: Record<EnvKey, { label: () => string; unit: string; icon: Icon }> = {
  temperature: { label: () => S.evTemp, unit: "°C", icon: ThermometerIcon },
  humidity: { label: () => S.evHumidity, unit: "%", icon: DropIcon },
  co2: { label: () => "CO₂", unit: "ppm", icon: Co2Icon },
  pm25: { label: () => "PM2.5", unit: "µg", icon: DustIcon },
  voc: { label: () => "VOC", unit: "", icon: FlaskIcon },
  lux: { label: () => S.evLight, unit: "lx", icon: SunIcon },
  pressure: { label: () => S.evPressure, unit: "hPa", icon: GaugeIcon },
};

/** Temperature (°C) */
export function captionOf(key: EnvKey): string {
  const { label, unit } = quantities[key];
  return unit ? `${label()} (${unit})` : label();
}

/** 21.5 °C, 48 % */
export const readingText = (key: EnvKey, value: number | undefined): string =>
  `${fixed(value, Number.isInteger(value) ? 0 : 1)} ${quantities[key].unit}`.trim();
