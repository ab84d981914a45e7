import { S } from "@/generated/S";
import { inItsWords } from "@/utils/services/failure/whyNotDone";
import { UpdateProblem } from "./OtaApi";
import { checkSeconds, waitMinutes, type TrackedUpdate } from "./UpdateTracker";

export interface OtaStatus {
  readonly tone: "success" | "warning" | "danger";
  readonly text: string;
  /** While the device is watched: how that goes. */
  readonly watching?: string;
}

export const whyFailed = (error: unknown): string =>
  error instanceof UpdateProblem ? error.message : inItsWords(error);

/** `before` is what the device reported when the update was sent. Without an answer that isn't sure. */
export const trackedStatus = (entry: TrackedUpdate, before?: string, isSure = true): OtaStatus => {
  const { name, version, phase, elapsed, reported = before } = entry;
  const still = reported && `v${reported}`;
  if (phase === "done") return { tone: "success", text: S.otaDone(name, version) };
  if (phase === "late")
    return { tone: "warning", text: S.otaLate(waitMinutes, name, version, still ?? S.otaNothing) };
  return {
    tone: "success",
    text:
      elapsed === undefined
        ? (isSure ? S.otaSent : S.cmNoAnswer)(name)
        : S.otaWaiting(name, version, still ?? S.otaNoReport, Math.floor(elapsed / 1000), waitMinutes),
    watching: S.otaChecking(checkSeconds) + (reported ? ` · ${S.otaReported(reported)}` : ""),
  };
};
