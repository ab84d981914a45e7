import { isObject, type JsonObject } from "@kestrin/client";
import { S } from "@/generated/S";
import { textFamily } from "@/utils/locale/textFamily";

/** A phrase of the backend: the key of a sentence and the values for its placeholders. */
export interface TimelineSay {
  readonly key: string;
  readonly values: JsonObject;
  /** A phrase that this one contains. */
  readonly of?: TimelineSay | undefined;
}

export const readTimelineSay = (json: unknown): TimelineSay | undefined => {
  if (!isObject(json) || typeof json["key"] !== "string") return undefined;
  const { key, values, of } = json;
  return { key, values: isObject(values) ? values : {}, of: readTimelineSay(of) };
};

const deviceEvents = textFamily(S, "tm");
const runEvents = textFamily(S, "acRun");

/** The word for a section of the device settings, such as "sms_control". */
const timelineSection = textFamily(S, "ts");

const isValue = (value: unknown): value is string | number =>
  typeof value === "string" || typeof value === "number";

const severityWord = (name: string) =>
  new Map([
    ["critical", S.critical],
    ["major", S.major],
    ["minor", S.minor],
    ["warning", S.warning],
    ["indeterminate", S.indeterminate],
  ]).get(name.toLowerCase());

/** The backend names sections and severities in its own words. */
const inWords = (key: string, value: string | number) => {
  // One rule is a section of its own, "ifttt_rule".
  if (key.endsWith("Section")) return timelineSection(String(value).replace(/_rule$/, "")) ?? value;
  return key === "alarmBecame" ? (severityWord(String(value)) ?? value) : value;
};

/** The values fill the placeholders of the sentence in their order. */
const wordsOf = (say: TimelineSay) => {
  const values = Object.values(say.values).filter(isValue);
  const inner = say.of && timelineMessage(say.of);
  if (inner) values.push(inner);
  return values.map((value) => inWords(say.key, value));
};

/** The sentence for a device event: "cameOnline" is `tmCameOnline`. */
const timelineMessage = (say: TimelineSay): string | undefined => deviceEvents(say.key, ...wordsOf(say));

const runs = new Set(["runOk", "runFailed", "runRunning", "runStopped"]);

/**
 * One line of a history in the user's language; `fallback` is the backend's own text. `otherWords` knows
 * sentences that are not told here, such as those of alarms.
 */
export const timelineLine = (
  say: TimelineSay | undefined,
  fallback: string,
  otherWords?: (say: TimelineSay) => string | undefined,
): string => {
  if (!say) return fallback;
  const feedLine = runs.has(say.key) ? runEvents(say.key.slice("run".length), ...wordsOf(say)) : undefined;
  return timelineMessage(say) ?? feedLine ?? otherWords?.(say) ?? fallback;
};
