/*
 * Reads a panel's list of flows and words the last run of each. flowsFrom turns the raw reply into
 * items with fixed fields, and the other functions work on those items alone. withSwitched returns
 * a new list and leaves the given one as it is, so it can be used for a provisional display.
 */
import type { JsonObject } from "@kestrin/client";
import { S } from "@/generated/S";
import { dateText } from "@/utils/format";
import * as read from "@/utils/read";
import { integer, members, text } from "../rpc/readers";

/** An automation that runs on the panel itself. */
export type FlowItem = ReturnType<typeof flowFrom>;

/**
 * A run without any fields means the flow has never run, and `lastRunStarted` is undefined. If
 * there is a run but its time can't be used, the start is 0, so the outcome is still shown.
 */
const flowFrom = (json: JsonObject) => {
  const lastRun = members(json["lastRun"]);
  return {
    id: text(json["id"]),
    name: text(json["name"]),
    enabled: json["enabled"] === true,
    scene: json["scene"] === true,
    /** The panel stopped it because it kept starting itself. */
    isLooping: json["paused"] === "loopGuard",
    running: integer(json["running"]),
    lastRunStarted:
      Object.keys(lastRun).length > 0 ? (read.time(integer(lastRun["started"])) ?? 0) : undefined,
    outcome: read.text(lastRun["outcome"]),
    errorCode: read.text(members(lastRun["error"])["code"]),
  };
};

export const flowsFrom = (reply: unknown): FlowItem[] => read.records(members(reply)["flows"], flowFrom);

/** The flows after the automatic start of this one was turned on or off. */
export const withSwitched = (flows: readonly FlowItem[], id: string, enabled: boolean): FlowItem[] =>
  flows.map((flow) => (flow.id === id ? { ...flow, enabled, isLooping: flow.isLooping && !enabled } : flow));

/**
 * An outcome that is missing or unknown doesn't count as bad, and neither does a cancelled or
 * stopped run.
 */
export const endedBadly = ({ outcome }: FlowItem): boolean => outcome === "failed" || outcome === "tooLong";

export const lastRunText = ({ lastRunStarted, outcome = "", errorCode }: FlowItem): string => {
  // Compared with undefined, because a start of 0 is still a run.
  if (lastRunStarted === undefined) return S.pcFlowsNever;
  const outcomes = new Map([
    ["done", S.pcFlowsOutcomeDone],
    ["stopped", S.pcFlowsOutcomeStopped],
    ["failed", S.pcFlowsOutcomeFailed],
    ["cancelled", S.pcFlowsOutcomeCancelled],
    ["tooLong", S.pcFlowsOutcomeTooLong],
  ]);
  // An outcome without a text of its own is shown as the panel sent it, so a new one remains
  // visible.
  const run = S.pcFlowsLastRun(dateText(lastRunStarted, "day", "time24"), outcomes.get(outcome) ?? outcome);
  return errorCode ? `${run} · ${errorCode}` : run;
};
