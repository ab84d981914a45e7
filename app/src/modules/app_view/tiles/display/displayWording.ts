import { S } from "@/generated/S";
import { round } from "@/utils/round";
import type { AppWidget } from "../../design/AppWidget";
import { fmtMetric, noValue } from "../../values/formats";
import { numberOrNull } from "../../values/numbers";

const mostDigits = 32;

/** An instrument writes its numbers the same way in every language. Zeros come after a sign. */
export const digitsText = (widget: AppWidget, value: unknown): string => {
  const text = fmtMetric(widget, value, "en");
  const digits = numberOrNull(widget.opts["digits"]);
  if (text === noValue || digits === undefined || widget.opts["zeroPad"] !== true) return text;
  const sign = text.startsWith("-") ? "-" : "";
  const rest = text.slice(sign.length).replaceAll(",", "");
  return sign + rest.padStart(Math.min(mostDigits, digits) - sign.length, "0");
};

const withinTurn = (degrees: number) => ((degrees % 360) + 360) % 360;

export const headingText = (heading: number): string => {
  const points = [S.avNorth, S.avEast, S.avSouth, S.avWest];
  return `${round(heading)}° ${points[Math.floor(withinTurn(heading + 45) / 90)]}`;
};

/** The angle of a needle that has turned from `angle` to `heading` the shorter way. */
export const turnedTo = (angle: number, heading: number): number =>
  angle + withinTurn(heading - angle + 180) - 180;
