/*
 * Sends the messages to the backend's chat endpoint and turns what comes back into an Answer. The
 * reply is treated as unknown data and read field by field, and a failed request becomes a notice,
 * so the caller has one kind of result to show and speak.
 */
import { isObject } from "@kestrin/client";
import { settings } from "@/config/settings";
import { S } from "@/generated/S";
import * as read from "@/utils/read";
import type { DeviceLite } from "@/utils/services/brand/DeviceLite";
import type { KestrinBackend } from "@/utils/services/brand/KestrinBackend";
import { failureOf, mayBeDone } from "@/utils/services/failure/failureOf";

export interface Message {
  readonly role: "user" | "model";
  readonly content: string;
}

/** Something that the assistant did, or tried to. */
export interface ExecutedAction {
  readonly label: string;
  /**
   * True only if the reply has exactly true here: a missing value or the string "true" counts as a
   * failure.
   */
  readonly ok: boolean;
}

export interface Answer {
  readonly text: string;
  readonly actions: readonly ExecutedAction[];
  readonly failed: boolean;
}

const notice = (text: string): Answer => ({ text, actions: [], failed: true });

function readAnswer(reply: unknown): Answer {
  if (!isObject(reply)) return notice(S.cmSomethingWrong);
  const actions = read.records(reply["executed"], ({ label, ok }) => ({
    label: read.spelled(label),
    ok: ok === true,
  }));
  // Decided before actions without a label are dropped, so a failure that can't be listed still
  // marks the answer.
  const failed = actions.some(({ ok }) => !ok);
  // A reply without text still gives something to speak: cmSomethingWrong after a failed action,
  // otherwise aivDone.
  return {
    text: read.spelled(reply["reply"]).trim() || (failed ? S.cmSomethingWrong : S.aivDone),
    actions: actions.filter(({ label }) => label !== ""),
    failed,
  };
}

function whyUnanswered(error: unknown) {
  const { status } = failureOf(error);
  if (status === 401 || status === 403) return S.aivNotEnabled;
  if (status === 402 || status === 429) return S.aivLimit;
  // URL.parse gives null for an address that it can't read, and then the setting is shown as it
  // stands.
  const host = () => URL.parse(settings.brandUrl)?.hostname ?? settings.brandUrl;
  const why = status === undefined ? S.aivUnreachable(host()) : S.aivProblem(status);
  return mayBeDone(error) ? `${why} ${S.cmMaybeDone}` : why;
}

/** The answer to the last of the messages. A failure is an answer too: it is shown and spoken like any other. */
export const askAssistant = (
  backend: Pick<KestrinBackend, "post">,
  messages: readonly Message[],
  device: Pick<DeviceLite, "id" | "name"> | undefined,
): Promise<Answer> =>
  backend
    .post("/api/ai/chat", {
      messages,
      ...(device && { deviceId: device.id, deviceName: device.name }),
    })
    .then(readAnswer, (error: unknown) => notice(whyUnanswered(error)));
