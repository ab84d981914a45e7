import type { JsonObject } from "@kestrin/client";
import { S } from "@/generated/S";
import { AppBinding } from "../../../design/AppBinding";
import { isControlKind } from "../../../kinds/kindGroups";
import { numberOrNull } from "../../../values/numbers";
import { scaleOf } from "../../../values/shownLevel";

/** A "flag" is off unless it is stored as true, a "flagOn" is on unless it is stored as false. */
type OptionType = "number" | "text" | "lines" | "choices" | "flag" | "flagOn";

const options = {
  unit: ["text", () => S.edUnit],
  decimals: ["number", () => S.edDecimals],
  min: ["number", () => S.edMin],
  max: ["number", () => S.edMax],
  warn: ["number", () => S.edWarn],
  crit: ["number", () => S.edCrit],
  hours: ["number", () => S.edHours],
  step: ["number", () => S.edStep],
  compare: ["flag", () => S.edCompare],
  days: ["number", () => S.edDays],
  bins: ["number", () => S.edBins],
  confirm: ["flag", () => S.edConfirm],
  confirmText: ["text", () => S.edConfirmText],
  momentary: ["flag", () => S.edMomentary],
  onValue: ["text", () => S.edOnValue],
  offValue: ["text", () => S.edOffValue],
  options: ["choices", () => S.edChoices],
  placeholder: ["text", () => S.edPlaceholder],
  prompt: ["text", () => S.edPrompt],
  maxLines: ["number", () => S.edMaxLines],
  showTs: ["flagOn", () => S.edShowTimes],
  wrap: ["flag", () => S.edWrap],
  showTime: ["flagOn", () => S.edShowTimes],
  mono: ["flag", () => S.edMono],
  buttonText: ["text", () => S.edButtonText],
  requirePin: ["flagOn", () => S.edRequirePin],
  url: ["text", () => S.edAddress],
  html: ["lines", () => S.edHtml],
  text: ["text", () => S.edQrText],
  digits: ["number", () => S.edDigits],
  zeroPad: ["flag", () => S.edZeroPad],
  thickness: ["number", () => S.edThickness],
} as const satisfies Record<string, readonly [OptionType, label: () => string]>;

type OptionKey = keyof typeof options;

/** A setting of some kinds only, stored under its key in the tile's "opts". Left out, the tile has its own default. */
export interface TileOption {
  readonly key: OptionKey;
  readonly type: OptionType;
  readonly label: string;
}

const among = (kinds: string) => (kind: string) => kinds.split(/\s+/).includes(kind);

/** These send what is typed or picked in them, and so have no values for on and off. */
const sendsInput = among("textinput password console select modeselect colorpicker");

const setsLevel = among("dimmer knob setpoint stepper thermostat");

export const isCommandKind = (kind: string): boolean => isControlKind(kind) && !sendsInput(kind);

/** These hold more than a phone can set up. */
export const isDesignerKind = among(
  "floorplan sitemap scene3d table multichart multiring area image panel gpsmap fleetsummary",
);

/** A kind has the options of every rule that it meets, in this order. */
const rules: readonly (readonly [holdsFor: (kind: string) => boolean, ...keys: OptionKey[]])[] = [
  [
    among(`value thermo humidity co2 lux ph tds soilmoisture energymeter flowmeter watermeter raingauge
    windspeed vibration speedo fuel odometer counter battery signal gas proximity drive`),
    "unit",
    "decimals",
    "warn",
    "crit",
  ],
  [
    among(
      "gauge bargauge multiring levelbar progress donut ramp tank overheadtank sumptank silo pool vessel",
    ),
    "unit",
    "decimals",
    "min",
    "max",
    "warn",
    "crit",
  ],
  [setsLevel, "unit", "min", "max", "step"],
  [
    among("chart areachart barchart multichart statetimeline statushistory heatmap histogram stats pie"),
    "unit",
    "hours",
  ],
  [among("chart barchart"), "compare"],
  [among("heatmap"), "days"],
  [among("histogram"), "bins"],
  [(kind) => isCommandKind(kind) && !setsLevel(kind) && kind !== "secureaction", "confirm", "confirmText"],
  [among("pushbutton"), "momentary", "onValue", "offValue"],
  [among("scene"), "onValue"],
  [among("select modeselect"), "options"],
  [among("textinput password console"), "placeholder"],
  [among("console"), "prompt", "maxLines"],
  [among("log"), "hours", "maxLines", "showTs", "wrap"],
  [among("message"), "showTime", "mono"],
  [among("secureaction"), "buttonText", "requirePin"],
  [among("camera iframe"), "url"],
  [among("richtext"), "html"],
  [among("qrcode"), "text"],
  [among("lcd segment"), "digits", "zeroPad"],
  [among("line"), "thickness"],
];

export const optionsOf = (kind: string): TileOption[] =>
  rules
    .flatMap(([holdsFor, ...keys]) => (holdsFor(kind) ? keys : []))
    .map((key) => ({ key, type: options[key][0], label: options[key][1]() }));

const limits: readonly string[] = ["min", "max", "step", "warn", "crit"];

/** Whether its limits are in another number than the one it shows. */
export const hasOwnLimits = (kind: string, opts: JsonObject, bind: unknown): boolean => {
  const { factor, offset } = scaleOf({ bind: AppBinding.fromJson(bind), opts });
  return (
    (factor !== 1 || offset !== 0) &&
    optionsOf(kind).some(({ key }) => limits.includes(key) && numberOrNull(opts[key]) !== undefined)
  );
};
