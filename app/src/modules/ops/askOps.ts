import { S } from "@/generated/S";
import * as read from "@/utils/read";
import type { KestrinBackend } from "@/utils/services/brand/KestrinBackend";
import { failureOf, isForbidden, mayBeDone } from "@/utils/services/failure/failureOf";

export interface OpsMessage {
  readonly fromUser?: boolean;
  readonly text: string;
  /** What the backend carried out, and whether that worked. */
  readonly detail?: string | undefined;
  readonly ok?: boolean;
}

export const suggestions = [
  "How many alarms are active right now?",
  "Start the CIP wash cycle",
  "Raise a high-priority work order to inspect pump 2",
];

/** Each question is independent of the earlier ones. Never fails: a failure becomes the assistant's answer. */
export const askOps = async (backend: KestrinBackend, prompt: string): Promise<OpsMessage> => {
  try {
    const { answer, executed } = read.objectOrNone(await backend.post("/api/ai/ops", { prompt }));
    const { detail, ok } = read.object(executed);
    return { text: read.text(answer) ?? "(no answer)", detail: read.text(detail), ok: ok === true };
  } catch (error) {
    const isNotInPlan = isForbidden(error) || failureOf(error).status === 402;
    if (isNotInPlan) return { text: "AI is not enabled on your plan." };
    return { text: "Couldn’t reach the assistant.", detail: mayBeDone(error) ? S.cmMaybeDone : undefined };
  }
};
