/*
 * Turns the numbers of a weather record into what a view shows: a text for the code, a text for
 * the `pm25` value, and an icon. The functions keep no state and take only the fields they read,
 * so a partial record will do. Text and icon are chosen separately from the same code, so a new
 * code may need a change in both places.
 */
import SnowIcon from "~icons/material-symbols/ac-unit-rounded";
import MoonIcon from "~icons/material-symbols/bedtime-rounded";
import CloudIcon from "~icons/material-symbols/cloud";
import FogIcon from "~icons/material-symbols/foggy";
import PartlyIcon from "~icons/material-symbols/partly-cloudy-day-rounded";
import PartlyNightIcon from "~icons/material-symbols/partly-cloudy-night-rounded";
import RainIcon from "~icons/material-symbols/rainy";
import SunIcon from "~icons/material-symbols/sunny-rounded";
import ThunderIcon from "~icons/material-symbols/thunderstorm-rounded";
import UmbrellaIcon from "~icons/material-symbols/beach-access-rounded";
import type { Icon } from "@/config/themes";
import { S } from "@/generated/S";
import type { WeatherNow } from "./WeatherNow";

/**
 * Built anew on each call, so the texts are read from `S` at that moment and not once when the
 * module loads.
 */
const labels = (): Readonly<Record<number, string>> => ({
  0: S.wxClear,
  1: S.wxMainlyClear,
  2: S.wxPartlyCloudy,
  3: S.wxOvercast,
  45: S.wxFog,
  48: S.wxRimeFog,
  51: S.wxLightDrizzle,
  53: S.wxDrizzle,
  55: S.wxHeavyDrizzle,
  61: S.wxLightRain,
  63: S.wxRain,
  65: S.wxHeavyRain,
  66: S.wxFreezingRain,
  67: S.wxFreezingRain,
  71: S.wxLightSnow,
  73: S.wxSnow,
  75: S.wxHeavySnow,
  77: S.wxSnowGrains,
  80: S.wxRainShowers,
  81: S.wxRainShowers,
  82: S.wxViolentShowers,
  85: S.wxSnowShowers,
  86: S.wxSnowShowers,
  95: S.wxThunderstorm,
  96: S.wxThunderstorm,
  99: S.wxThunderstorm,
});

/**
 * A code without an entry, such as 50, gets the general text.
 */
export const weatherLabel = ({ code }: Pick<WeatherNow, "code">) => labels()[code] ?? S.whWeather;

export const aqiLabel = ({ pm25 }: Pick<WeatherNow, "pm25">) => {
  // Only a missing value has no label: 0 goes on and counts as good.
  if (pm25 === undefined) return undefined;
  // The limits are inclusive and must be tested in rising order: 12 is good, 12.1 is moderate, and
  // 150.5 passes them all and is hazardous.
  if (pm25 <= 12) return S.wxGood;
  if (pm25 <= 35) return S.wxModerate;
  if (pm25 <= 55) return S.wxUnhealthySensitive;
  return pm25 <= 150 ? S.wxUnhealthy : S.wxHazardous;
};

export const weatherIcon = (weather: Pick<WeatherNow, "code" | "isDay"> | undefined): Icon => {
  // Without weather, code 2 by day matches no range below and ends at the partly cloudy day icon.
  const { code, isDay } = weather ?? { code: 2, isDay: true };
  const within = (first: number, last: number) => first <= code && code <= last;
  if (within(0, 1)) return isDay ? SunIcon : MoonIcon;
  if (code === 3) return CloudIcon;
  if (code === 45 || code === 48) return FogIcon;
  if (within(51, 67)) return RainIcon;
  if (within(71, 77) || within(85, 86)) return SnowIcon;
  if (within(80, 82)) return UmbrellaIcon;
  if (code >= 95) return ThunderIcon;
  // Code 2 ends here, as does any code below 95 that no test above covers, such as 50.
  return isDay ? PartlyIcon : PartlyNightIcon;
};
