/*
 * Turns the recorded steps and checks of an automation run into text for the user. The wording of
 * a step is chosen by its kind, with separate helpers for actions and for waiting until something
 * comes true. A check is worded as a label for its type plus the value found, or the reason why
 * there was none.
 */
import type { JsonObject } from "@kestrin/client";
import { S } from "@/generated/S";
import * as read from "@/utils/read";
import { actionWords, exactDuration, securityModeWords } from "../actionWords";
import type { RunCheck, RunStep } from "./AutomationRun";
import { noteWords, runInputWords, wordsFor, type RunNames } from "./runWording";

const answeredWords = ({ action, result, ok }: RunStep, names: RunNames) => {
  const words = action ? actionWords(action, names) : "";
  // A bare "ok" from a step that succeeded tells nothing new, so only the action is named. The
  // same "ok" stays when the step's own flag is false: words "Lamp on" then give "Lamp on - ok".
  return result === undefined || (ok && result.toLowerCase() === "ok") ? words : `${words} - ${result}`;
};

const waitUntilWords = ({ timedOut, ok, note, seconds = 0 }: RunStep) => {
  const duration = exactDuration(seconds);
  // Tested before the note, so a step that ran out of time is never worded as still waiting.
  if (timedOut) return ok ? S.rhGaveUpOn(duration) : S.rhGaveUpStop(duration);
  if (note === "waiting") return S.rhWaitingUpTo(duration);
  // Missing seconds count as 0, and then no duration is named.
  return seconds > 0 ? S.rhCameTrueAfter(duration) : S.rhCameTrue;
};

/** One step as a sentence. `input` is that of its run. */
export const stepWords = (step: RunStep, names: RunNames, input: JsonObject | undefined): string => {
  const { kind, note, seconds = 0 } = step;
  switch (kind) {
    case "trigger":
      return S.rhSetOff(runInputWords(input, names) ?? note ?? "");
    case "conditions":
      return step.ok ? S.rhHeld : S.rhNotHeld;
    case "action":
      return answeredWords(step, names);
    case "wait":
      return (note === "waiting" ? S.rhWaitingFor : S.rhWaited)(exactDuration(seconds));
    case "if":
      return step.branch === "then" ? S.rhWentThen : S.rhWentElse;
    case "waitUntil":
      return waitUntilWords(step);
    case "repeat":
      return S.rhRound(step.round ?? 1, step.of ?? 1);
    case "stop":
      return note === undefined ? S.rhStoppedHere : S.rhStoppedWhy(note);
    case "cancelled":
      return note === undefined ? S.rhStatusCancelled : noteWords(note);
    case "error":
      return note === undefined ? S.rhWentWrong : noteWords(note);
    // A kind without a case of its own is shown as it stands.
    default:
      return kind;
  }
};

const seenWords = ({ type, saw, missing }: RunCheck) => {
  // A missing value is explained before `saw` is read. A reason outside the table is shown
  // unchanged.
  if (missing !== undefined)
    return (
      wordsFor(missing, {
        "no reading": S.rhNoReading,
        "no such home": S.rhNoHome,
        "no security system": S.rhNoSecurity,
      }) ?? missing
    );
  if (type === "presence") {
    const people = read.list(saw).length;
    return people > 0 ? S.rhPeopleHome(people) : S.rhNobodyHome;
  }
  return type === "security" ? securityModeWords(read.spelled(saw)) : read.spelled(saw);
};

/** A condition, and the value that it found. */
export const checkWords = (check: RunCheck): string => {
  const labels = { timeWindow: S.rhCheckTime, deviceState: S.rhCheckReading, presence: S.rhCheckWho };
  return S.rhSaw(wordsFor(check.type, labels) ?? S.rhCheckMode, seenWords(check));
};
