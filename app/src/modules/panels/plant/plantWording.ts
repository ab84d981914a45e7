/*
 * Puts plant data and failures into the words and numbers that the user reads. Kinds, states and
 * events are looked up in families of texts in S, and a code without a text is shown as it came,
 * so a panel may send ones that this app doesn't know. Numbers take their decimals from the tag
 * where there is one. The functions keep no state, but their results depend on the language in
 * use.
 */
import { S } from "@/generated/S";
import { withPoint } from "@/utils/fixed";
import { dateText, numberText } from "@/utils/format";
import { localeTag } from "@/utils/locale/locale";
import { textFamily } from "@/utils/locale/textFamily";
import * as read from "@/utils/read";
import { clamp } from "@/utils/round";
import { whyNotDone } from "@/utils/services/failure/whyNotDone";
import { PanelError } from "../rpc/panelRpc";
import type { AlarmEvent, PlantAlarm, PlantTag } from "./plantRecords";

/**
 * A refusal by the panel carries its own code, so it is handled first; all other errors, such as a
 * timeout or a lost connection, go to the general wording.
 */
export const plantReason = (error: unknown): string => {
  if (error instanceof PanelError)
    return error.code === "cloud.tooBig" ? S.ptTooBig : S.ptCantRead(error.code);
  return whyNotDone(error, S.cmServerProblem, { away: S.pcNoAnswer });
};

/** The number format throws if the count of decimals is out of range. */
const sensible = (decimals: number) => clamp(decimals, 0, 20);

/**
 * Leaves out trailing zeros, unlike showValue: with one decimal, 1.26 becomes "1.3" and 3 stays
 * "3".
 */
const upTo = (value: number, decimals: number) =>
  value.toLocaleString(localeTag(), {
    maximumFractionDigits: sensible(decimals),
    // A reading of -0.001 is 0, not -0.
    signDisplay: "negative",
  });

/**
 * The tag's decimals are a fixed count, so 3 with one decimal is "3.0". Without them a whole
 * number gets none and any other number two: 21.456 becomes "21.46".
 */
export const showValue = (value: unknown, tag?: PlantTag): string => {
  if (typeof value === "boolean") return value ? S.ptOn : S.ptOff;
  if (typeof value === "number")
    return numberText(value, sensible(tag?.decimals ?? (Number.isInteger(value) ? 0 : 2)));
  // The loose comparison also catches undefined, which is what a value that could not be read may
  // hold.
  if (value == null) return "—";
  return read.spelled(value);
};

/**
 * A range needs both ends; with just one of them the id stands alone.
 */
export const tagDetail = ({ id, low, high }: PlantTag): string =>
  low === undefined || high === undefined ? id : `${id}  ·  ${withPoint(low)} – ${withPoint(high)}`;

const megabyte = 1_048_576;

export const historySize = (bytes: number): string =>
  `${upTo(bytes / megabyte, bytes < 10 * megabyte ? 1 : 0)} MB`;

/**
 * `hi` and `hiHi` are upper limits; every other kind with a limit is worded as a lower one, so a
 * new upper kind has to be added here. Trimming removes the space left by empty units: "2.5 "
 * becomes "2.5".
 */
export const conditionText = (kind: string, limit: number | undefined, units = ""): string => {
  const words = textFamily(S, "ptKind")(kind) ?? kind;
  if (limit === undefined) return words;
  const bound = `${limit} ${units}`.trim();
  return `${words} · ${kind === "hi" || kind === "hiHi" ? S.ptOver(bound) : S.ptUnder(bound)}`;
};

export const alarmDetail = (
  { message, kind, limit, units, state, value }: PlantAlarm,
  tag?: PlantTag,
): string => {
  // The alarm's own message replaces the whole condition, including its limit.
  const parts = [message || conditionText(kind, limit, units), textFamily(S, "ptState")(state) ?? state];
  // For `on` and `off` the value is left out, since the kind already says it. The check is for
  // undefined, so a value of 0 is still shown.
  if (value !== undefined && kind !== "on" && kind !== "off")
    parts.push(`${upTo(value, tag?.decimals ?? 2)} ${units}`.trim());
  return parts.join(" · ");
};

/**
 * The brackets around the lookup matter: without them the name would be appended to the fallback
 * alone, and known events would lose it.
 */
export const eventText = ({ event, by }: AlarmEvent): string =>
  (textFamily(S, "ptEvent")(event) ?? event) + (by ? ` · ${by}` : "");

export const alarmTime = (time: number): string => dateText(time, "day", "seconds24");
