import { dusted, round } from "@/utils/round";
import type { AppWidget } from "../design/AppWidget";
import { numberOrNull } from "./numbers";

// A control with a scale has two numbers: the device says 253 where people see, type and step 25.3.

/** The scale that `fmtMetric` shows. A factor of 0 can't be reversed, so it counts as none. */
export const scaleOf = ({ bind: { scale = 1, offset = 0 }, opts }: Pick<AppWidget, "bind" | "opts">) => {
  const more = numberOrNull(opts["scale"]) ?? 1;
  return { factor: scale * more || 1, offset: offset * more };
};

/** What people see for a number that the device reports. */
export const shownLevel = (widget: AppWidget, reported: unknown): number | undefined => {
  const level = numberOrNull(reported);
  const { factor, offset } = scaleOf(widget);
  return level === undefined ? undefined : dusted(level * factor + offset);
};

/** What the device gets for a number that people set. */
export const sentLevel = (widget: AppWidget, shown: number): number => {
  const { factor, offset } = scaleOf(widget);
  const level = dusted((shown - offset) / factor);
  // A device that counts in whole steps accepts no fractions.
  return factor !== 1 && widget.bind.valueType === "int" ? round(level) : level;
};
