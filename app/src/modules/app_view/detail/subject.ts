import { isDeviceRef, type AppBinding } from "../design/AppBinding";
import type { AppWidget } from "../design/AppWidget";
import { groupOf } from "../kinds/kindGroups";
import { symbolMeasures } from "../scada/symbolKinds";
import { plotted } from "../tiles/chart/chartWording";
import { fromWire, isOn, valueTypeOf, type StateWords } from "../values/codec";
import { numberOrNull } from "../values/numbers";
import { scaled } from "../values/transform";

/** What the past of a tile consists of. */
export type Subject = "numbers" | "switching" | "words";

/** What these send is a secret: no list and no file shows it. */
const secretKinds = ["password", "secureaction"];
const wordKinds = ["select", "modeselect", "textinput", "colorpicker", "trafficlight"];
const timelineKinds = ["statetimeline", "statushistory"];
const countingKinds = ["energymeter", "watermeter", "odometer", "counter"];

/** The platform keeps no past of an attribute. */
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

/** What an automation must wait for to tell that a tile has come on, in the words of its device. */
export const reportedWhenOn = (bind: AppBinding, now: unknown, words?: StateWords): string => {
  const usual = typeof now === "boolean" ? ["true", "false"] : ["1", "0"];
  const asNow = typeof now === "string" ? [now] : [];
  // One that says "clear" now will say "smoke".
  if (words && now === words[1]) asNow.push(words[0]);
  return [...asNow, ...bind.truthy, ...usual].find((text) => isOn(bind, fromWire(text), words)) ?? "";
};
