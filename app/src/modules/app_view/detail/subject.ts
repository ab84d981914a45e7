import { isDeviceRef, type AppBinding } from "../design/AppBinding";
import type { AppWidget } from "../design/AppWidget";
import { groupOf } from "../kinds/kindGroups";
import { symbolMeasures } from "../scada/symbolKinds";
import { plotted } from "../tiles/chart/chartWording";
import { fromWire, isOn, valueTypeOf, type StateWords } from "../values/codec";
import { numberOrNull } from "../values/numbers";
import { scaled } from "../values/transform";

/** The type of a tile's history. */
export type Subject = "numbers" | "switching" | "words";

/** These tiles send secrets, which no list and no file may show. */
const secretKinds = ["password", "secureaction"];
const wordKinds = ["select", "modeselect", "textinput", "colorpicker", "trafficlight"];
const timelineKinds = ["statetimeline", "statushistory"];
const countingKinds = ["energymeter", "watermeter", "odometer", "counter"];

/** The platform stores no history of attributes. */
export const hasPast = ({ deviceId, channel, source }: AppBinding): boolean =>
  isDeviceRef(deviceId) && channel !== undefined && source === "timeseries";

export const subjectOf = (widget: AppWidget): Subject | undefined => {
  const { type, bind } = widget;
  const group = groupOf(type);
  if (secretKinds.includes(type)) return undefined;
  if (group === "text" || wordKinds.includes(type)) return "words";
  if (["string", "enum", "json"].includes(bind.valueType ?? "") && bind.truthy.length === 0) return "words";
  if (group === "symbol") return symbolMeasures(widget) ? "numbers" : "switching";
  if (["switch", "status", "button"].includes(group) || ["status", "beacon"].includes(type))
    return "switching";
  if (timelineKinds.includes(type)) return valueTypeOf(bind) === "bool" ? "switching" : "words";
  return bind.valueType === "bool" ? "switching" : "numbers";
};

/** A meter that only counts up: what matters is how far it went. */
export const countsUp = ({ type }: AppWidget): boolean => countingKinds.includes(type);

export interface Limit {
  readonly level: "warn" | "crit";
  /** As the device reports it. */
  readonly reported: number;
  readonly shown: number;
  /** On which side of it a reading is wrong. */
  readonly op: ">=" | "<=" | ">" | "<";
}

/** The gravest first. */
export const limitsOf = (widget: AppWidget): Limit[] => {
  const beyond = widget.opts["invert"] === true ? "<=" : ">=";
  const named = [
    ["crit", "crit", beyond],
    ["alarmHi", "crit", ">"],
    ["alarmLo", "crit", "<"],
    ["warn", "warn", beyond],
  ] as const;
  return named.flatMap(([option, level, op]) => {
    const reported = numberOrNull(widget.opts[option]);
    return reported === undefined
      ? []
      : [{ level, op, reported, shown: plotted(widget, scaled(widget.bind, reported)) }];
  });
};

/** The reported value that an automation has to wait for to notice that a tile is on. */
export const reportedWhenOn = (bind: AppBinding, now: unknown, words?: StateWords): string => {
  const usual = typeof now === "boolean" ? ["true", "false"] : ["1", "0"];
  const asNow = typeof now === "string" ? [now] : [];
  // One that says "clear" now will say "smoke".
  if (words && now === words[1]) asNow.push(words[0]);
  return [...asNow, ...bind.truthy, ...usual].find((text) => isOn(bind, fromWire(text), words)) ?? "";
};
