import type { JsonObject } from "@kestrin/client";
import { S } from "@/generated/S";
import { AppBinding } from "../../../design/AppBinding";
import { kindRows, type KindKey, type OptionKey } from "../../../kinds/catalogue";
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
} as const satisfies Readonly<Record<OptionKey, readonly [OptionType, label: () => string]>>;

/** Left out, the tile has its own default. */
export interface TileOption {
  readonly key: OptionKey;
  readonly type: OptionType;
  readonly label: string;
}

const among =
  (...kinds: readonly KindKey[]) =>
  (kind: string) =>
    kinds.some((key) => key === kind);

/** These send what is typed or picked in them, and so have no values for on and off. */
const sendsInput = among("textinput", "password", "console", "select", "modeselect", "colorpicker");

export const isCommandKind = (kind: string): boolean => isControlKind(kind) && !sendsInput(kind);

/** These are too complex to set up on a phone. */
export const isDesignerKind = among(
  "floorplan",
  "sitemap",
  "scene3d",
  "table",
  "multichart",
  "multiring",
  "area",
  "image",
  "panel",
  "gpsmap",
  "fleetsummary",
);

export const optionsOf = (kind: string): TileOption[] =>
  (kindRows.get(kind)?.[4] ?? []).map((key) => ({ key, type: options[key][0], label: options[key][1]() }));

const limits: readonly string[] = ["min", "max", "step", "warn", "crit"];

/** Whether its limits are on another scale than the number it shows. */
export const hasOwnLimits = (kind: string, opts: JsonObject, bind: unknown): boolean => {
  const { factor, offset } = scaleOf({ bind: AppBinding.fromJson(bind), opts });
  return (
    (factor !== 1 || offset !== 0) &&
    optionsOf(kind).some(({ key }) => limits.includes(key) && numberOrNull(opts[key]) !== undefined)
  );
};
