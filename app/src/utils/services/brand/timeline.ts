import { isObject, type JsonObject } from "@kestrin/client";
import { S } from "@/generated/S";
import { textAt } from "./catalogWords";

/** A phrase of the backend: which sentence it is and what stands in its places. */
export interface TimelineSay {
  readonly key: string;
  readonly values: JsonObject;
  /** The phrase that this one speaks of. */
  readonly of?: TimelineSay | undefined;
}

export const readTimelineSay = (json: unknown): TimelineSay | undefined => {
  if (!isObject(json) || typeof json["key"] !== "string") return undefined;
  const { key, values, of } = json;
  return { key, values: isObject(values) ? values : {}, of: readTimelineSay(of) };
};

const capital = (text: string) => text.charAt(0).toUpperCase() + text.slice(1);

/** The word for a section of the device settings, such as "sms_control". */
const timelineSection = (section: string) => textAt("ts", section);

const isValue = (value: unknown): value is string | number =>
  typeof value === "string" || typeof value === "number";

const severities = ["critical", "major", "minor", "warning", "indeterminate"] as const;

/** The backend names sections and severities in its own words. */
const inWords = (key: string, value: string | number) => {
  if (key.endsWith("Section")) return timelineSection(String(value)) ?? value;
  const severity = severities.find((name) => name === String(value).toLowerCase());
  return key === "alarmBecame" && severity ? S[severity] : value;
};

/** The values fill the places of the sentence in the order in which they come. */
const sentence = (name: string, say: TimelineSay): string | undefined => {
  const text: unknown = S[name as keyof typeof S];
  if (typeof text !== "function") return typeof text === "string" ? text : undefined;
  const values = Object.values(say.values).filter(isValue);
  const inner = say.of && timelineMessage(say.of);
  if (inner) values.push(inner);
  const words = values.map((value) => inWords(say.key, value));
  try {
    return (text as (...values: (string | number)[]) => string)(...words);
  } catch {
    // Fewer values than places: the backend means another sentence than we know.
    return undefined;
  }
};

/** The sentence for a device event: "cameOnline" is `tmCameOnline`. */
export const timelineMessage = (say: TimelineSay): string | undefined =>
  sentence(`tm${capital(say.key)}`, say);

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
  const feedLine = runs.has(say.key) ? sentence(`ac${capital(say.key)}`, say) : undefined;
  return timelineMessage(say) ?? feedLine ?? otherWords?.(say) ?? fallback;
};
