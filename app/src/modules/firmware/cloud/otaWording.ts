/*
 * Words the state of an update for the page. trackedStatus tries its cases in order: done comes
 * first, then a package that was merely assigned, then late, and what remains is still waiting.
 */
import { S } from "@/generated/S";
import { inItsWords } from "@/utils/services/failure/whyNotDone";
import { UpdateProblem, type Sent } from "./OtaApi";
import { checkSeconds, waitMinutes, type TrackedUpdate } from "./UpdateTracker";

export interface OtaStatus {
  readonly tone: "success" | "warning" | "danger";
  readonly text: string;
  /** The progress, while the device is watched. */
  readonly watching?: string;
}

export const whyFailed = (error: unknown): string =>
  error instanceof UpdateProblem ? error.message : inItsWords(error);

export const sentText = (sent: Sent, name: string): string =>
  ({ sent: S.otaSent, assigned: S.otaAssigned, unanswered: S.cmNoAnswer })[sent](name);

/** `before` is what the device reported when the update was sent. */
export const trackedStatus = (entry: TrackedUpdate, before?: string, sent: Sent = "sent"): OtaStatus => {
  // The version from sending time fills in until a check has found one.
  const { name, version, phase, elapsed, reported = before } = entry;
  const still = reported && `v${reported}`;
  if (phase === "done") return { tone: "success", text: S.otaDone(name, version) };
  const watching = S.otaChecking(checkSeconds) + (reported ? ` · ${S.otaReported(reported)}` : "");
  // The device is offline, so minutes of waiting would mean nothing.
  if (sent === "assigned")
    return { tone: "warning", text: sentText(sent, name), ...(phase === "waiting" && { watching }) };
  if (phase === "late")
    return { tone: "warning", text: S.otaLate(waitMinutes, name, version, still ?? S.otaNothing) };
  // No elapsed time means no check yet, so the text just confirms the sending. Afterwards it shows
  // whole seconds: 12,500 ms reads as 12.
  return {
    tone: "success",
    text:
      elapsed === undefined
        ? sentText(sent, name)
        : S.otaWaiting(name, version, still ?? S.otaNoReport, Math.floor(elapsed / 1000), waitMinutes),
    watching,
  };
};
