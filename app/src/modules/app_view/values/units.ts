import type { AppWidget } from "../design/AppWidget";
import { kindRows } from "../kinds/catalogue";
import { isControlKind } from "../kinds/kindGroups";

/** The unit that the device reports in. An empty one hides the kind's, except for temperature and humidity. */
const reportedUnitOf = ({ type, opts: { unit } }: AppWidget): string => {
  const isOwn = typeof unit === "string" && (unit !== "" || (type !== "thermo" && type !== "humidity"));
  return isOwn ? unit : (kindRows.get(type)?.[3] ?? "");
};

const miles = (kilometres: number) => kilometres / 1.609_344;

const imperial = new Map([
  ["°C", { unit: "°F", of: (celsius: number) => celsius * 1.8 + 32 }],
  ["km/h", { unit: "mph", of: miles }],
  ["km", { unit: "mi", of: miles }],
]);

// A control keeps the device's unit: what people set there is sent as it stands.
const conversionOf = (widget: AppWidget) =>
  widget.units === "imperial" && !isControlKind(widget.type)
    ? imperial.get(reportedUnitOf(widget).trim())
    : undefined;

/** The unit that goes with the text of `fmtMetric`. */
export const appUnitOf = (widget: AppWidget): string => conversionOf(widget)?.unit ?? reportedUnitOf(widget);

export const inShownUnit = (widget: AppWidget, number: number): number =>
  conversionOf(widget)?.of(number) ?? number;
