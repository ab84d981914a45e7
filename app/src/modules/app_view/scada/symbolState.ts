/*
 * Works out everything that a symbol's drawing depends on from its widget and one raw reading,
 * without hooks or state. The level and the alert use the transformed reading, while the on state,
 * the state's own label and colour, and the text start from the raw one. Passing an already
 * transformed value in would therefore transform it twice.
 */
import { Ks } from "@/config/themes";
import { afterNumber } from "@/utils/format";
import { clamp } from "@/utils/round";
import type { AppWidget } from "../design/AppWidget";
import { isOn, stateOf } from "../values/codec";
import { appColor, levelColor } from "../values/colors";
import { fmtMetric, noValue, thresholdOf } from "../values/formats";
import { numberOrNull } from "../values/numbers";
import { transformed } from "../values/transform";
import { appUnitOf } from "../values/units";
import { appStateWord } from "../values/words";
import type { DrawingProps } from "./drawings/parts";
import { symbolKindOf, symbolMeasures } from "./symbolKinds";

export interface SymbolState extends DrawingProps {
  /** "#rrggbb" */
  readonly tint: string;
  /** Beyond a limit. */
  readonly alerts: boolean;
  /** Empty for a symbol that is only drawn, without a device. */
  readonly text: string;
}

/**
 * The first match wins: a label that the binding gives this state goes before the number, and the
 * number before the kind's on and off words.
 */
const textOf = (widget: AppWidget, value: unknown, on: boolean) => {
  if (widget.bind.key === undefined) return "";
  if (value == null) return noValue;
  const own = stateOf(widget.bind, value)?.label;
  if (own !== undefined) return own;
  if (symbolMeasures(widget)) return fmtMetric(widget, value) + afterNumber(appUnitOf(widget));
  return appStateWord(symbolKindOf(widget).words?.[on ? 0 : 1] ?? "");
};

/** How a symbol looks with this reading. Its scale and limits are in the numbers that the device reports. */
export const symbolState = (widget: AppWidget, value: unknown): SymbolState => {
  const { bind, opts, style } = widget;
  const [min, max] = [numberOrNull(opts["min"]) ?? 0, numberOrNull(opts["max"]) ?? 100];
  // Equal ends have no share, which also avoids a division by zero. Readings beyond the scale stop
  // at its ends: 900 on 100 to 500 gives 2, clamped to 1.
  const shareOf = (number: number | undefined) =>
    number === undefined || min === max ? undefined : clamp((number - min) / (max - min), 0, 1);
  // A list, so that a limit that isn't set adds no mark when the two are spread together.
  const markOf = (limit: unknown, color: string) => {
    const at = shareOf(numberOrNull(limit));
    return at === undefined ? [] : [{ at, color }];
  };
  const read = transformed(bind, value);
  // Undefined while no limit is passed, which is also what `alerts` tests.
  const alert = levelColor(thresholdOf(read, opts));
  const on = isOn(bind, value, symbolKindOf(widget).words);
  // For the tint an alert outranks the state's colour, then come the design's colour and the
  // kind's default, so a passed limit shows whatever the design chose.
  return {
    on,
    share: symbolMeasures(widget) ? shareOf(numberOrNull(read)) : undefined,
    marks: [...markOf(opts["warn"], Ks.palette.warning), ...markOf(opts["crit"], Ks.palette.danger)],
    tint:
      alert ?? appColor(stateOf(bind, value)?.color) ?? appColor(style.color) ?? symbolKindOf(widget).color,
    alerts: alert !== undefined,
    text: textOf(widget, value, on),
  };
};
