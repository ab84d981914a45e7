import type { JsonObject } from "@kestrin/client";
import { S } from "@/generated/S";
import { dayOf } from "@/utils/days";
import { dateText } from "@/utils/format";
import * as read from "@/utils/read";
import { roughDuration, securityModeWords, type AutoNames } from "../actionWords";
import { AutomationRun } from "./AutomationRun";

export type RunNames = Pick<AutoNames, "devices" | "device" | "home" | "scene">;

/** The translation of one of the backend's phrases. */
export const wordsFor = (said: unknown, table: Readonly<Record<string, string>>): string | undefined =>
  typeof said === "string" && Object.hasOwn(table, said) ? table[said] : undefined;

export const runStatusWords = (status: string): string =>
  wordsFor(status, {
    ok: S.rhStatusOk,
    failed: S.rhStatusFailed,
    partial: S.rhStatusPartial,
    skipped: S.rhStatusSkipped,
    running: S.rhStatusRunning,
    waiting: S.rhStatusWaiting,
    stopped: S.rhStatusStopped,
    cancelled: S.rhStatusCancelled,
  }) ?? status;

/**
 * The message after a manual run. It may have failed at once, be waiting for something, or have been skipped because an
 * earlier run is still going.
 */
export const ranWords = (name: string, status = ""): string =>
  ["failed", "partial", "skipped", "waiting"].includes(status)
    ? `${name}: ${runStatusWords(status)}`
    : S.auRan(name);

const presenceWords = (event: unknown, person: string) =>
  wordsFor(event, {
    leave: S.rhLeftHome(person),
    firstArrive: S.rhFirstHome(person),
    lastLeave: S.rhLastOut(person),
  }) ?? S.rhCameHome(person);

const securityWords = (on: unknown, mode: unknown) =>
  wordsFor(on, {
    armed: typeof mode === "string" ? `${S.rhArmed}: ${securityModeWords(mode)}` : S.rhArmed,
    disarmed: S.rhDisarmed,
    entry: S.rhEntry,
  }) ?? S.rhAlarm;

/** What triggered a run; undefined if the app has no words for it. */
export const runInputWords = (input: JsonObject | undefined, names: RunNames): string | undefined => {
  const { kind, deviceId, key, value, on, event, person, mode } = input ?? {};
  switch (kind) {
    case "manual":
      return S.rhByHand;
    case "schedule":
      return S.rhOnSchedule;
    case "reading": {
      const device = names.devices.get(read.spelled(deviceId));
      const reading = S.rhReading(read.spelled(key), read.spelled(value));
      return device === undefined ? reading : `${device}: ${reading}`;
    }
    case "weather":
      return S.rhWeather(read.spelled(key), read.spelled(value));
    case "location":
      return on === "leave" ? S.rhPhoneOut : S.rhPhoneIn;
    case "presence":
      return presenceWords(event, read.spelled(person));
    case "security":
      return securityWords(on, mode);
    default:
      return undefined;
  }
};

/** A remark of the backend, which writes English, in the user's language. */
export const noteWords = (note: string): string => {
  const known = wordsFor(note, {
    "the automation was turned off": S.rhTurnedOff,
    "waited longer than 7 days": S.rhTooLong,
    "the previous run is still going": S.rhStillGoing,
    "cancelled before this step": S.rhStatusCancelled,
    "too many steps in one run": S.rhTooMany,
  });
  if (known) return known;
  const who = /^cancelled by (.*)$/s.exec(note)?.[1];
  if (who !== undefined) return S.rhCancelledBy(who);
  const count = /^(\d+) steps left out$/.exec(note)?.[1];
  return count === undefined ? note : S.rhLeftOut(Number(count));
};

/** When a run carries on, or how long it took where that is worth saying. */
export const runTimeWords = (run: AutomationRun, now: number): string | undefined => {
  const { status, resumeAt } = run;
  if (status === "waiting" && resumeAt !== undefined)
    return S.rhResumes(
      dayOf(resumeAt) === dayOf(now) ? dateText(resumeAt, "time24") : dateText(resumeAt, "day", "time24"),
    );
  const seconds = (AutomationRun.took(run) ?? 0) / 1000;
  return seconds >= 1 ? S.rhTook(roughDuration(seconds)) : undefined;
};
