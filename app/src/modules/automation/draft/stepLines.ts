import { isObject, type JsonObject } from "@kestrin/client";
import { S } from "@/generated/S";
import * as read from "@/utils/read";
import { actionWords, exactDuration, type AutoNames } from "../actionWords";

export interface StepLine {
  readonly text: string;
  readonly isMuted?: boolean;
  /** The steps that it holds. */
  readonly inner?: readonly StepLine[];
}

const duration = (seconds: unknown) => exactDuration(read.decimal(seconds) ?? 0);

/** The steps of a flow in words, without those that the app doesn't know. */
export const stepLines = (steps: unknown, names: AutoNames): StepLine[] =>
  read.objects(steps).flatMap((step) => linesOf(step, names));

function linesOf(step: JsonObject, names: AutoNames): StepLine[] {
  switch (step["type"]) {
    case "action":
      return isObject(step["action"]) ? [{ text: actionWords(step["action"], names) }] : [];
    case "wait":
      return [{ text: S.auStepWait(duration(step["seconds"])) }];
    case "if": {
      const first = { text: S.auStepIf, inner: stepLines(step["then"], names) };
      const inner = stepLines(step["else"], names);
      return inner.length > 0 ? [first, { text: S.auStepOtherwise, isMuted: true, inner }] : [first];
    }
    case "waitUntil":
      return [{ text: S.auStepWaitUntil(duration(step["timeoutSec"])) }];
    case "repeat":
      return [
        { text: S.auStepRepeat(read.whole(step["times"]) ?? 1), inner: stepLines(step["steps"], names) },
      ];
    case "stop":
      return [{ text: S.auStepStop }];
    default:
      return [];
  }
}
