import { clamp, round } from "@/utils/round";
import type { AppWidget } from "../../design/AppWidget";
import { appColor, inkFor, levelColor } from "../../values/colors";
import { thresholdOf } from "../../values/formats";
import { numberOrNull } from "../../values/numbers";

interface Meter {
  /** How full it is, from 0 to 1. */
  readonly level: number;
  readonly color: string;
  /** The reading is beyond one of its limits. */
  readonly isAlarmed: boolean;
}

const [good, fair, poor] = ["#16a34a", "#f59e0b", "#ef4444"];

/** Up to five it is a count of bars, else a strength in dBm. */
const barsOf = (signal: number) =>
  clamp(round(signal >= 0 && signal <= 5 ? signal : (signal + 110) / 17.5), 0, 4);

/** What a meter shows for a reading. Its ends and limits count in the device's own numbers. */
export const meterOf = ({ type, opts, style }: AppWidget, value: unknown, accent?: string): Meter => {
  const number = numberOrNull(value);
  const alarm = levelColor(thresholdOf(value, opts));
  const isAlarmed = alarm !== undefined;
  const own = appColor(style.color);
  if (type === "battery") {
    const charge = clamp(number ?? 0, 0, 100);
    return { level: charge / 100, color: charge > 50 ? good : charge > 20 ? fair : poor, isAlarmed };
  }
  if (type === "signal") {
    const bars = barsOf(number ?? 0);
    return { level: bars / 4, color: own ?? (bars < 1 ? poor : bars < 3 ? fair : good), isAlarmed };
  }
  const min = numberOrNull(opts["min"]) ?? 0;
  const max = numberOrNull(opts["max"]) ?? (type === "speedo" ? 120 : 100);
  const level = number === undefined ? 0 : clamp((number - min) / (max - min || 1), 0, 1);
  return { level, color: alarm ?? own ?? accent ?? inkFor(0), isAlarmed };
};
