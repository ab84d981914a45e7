/*
 * Checks how replies and errors of the backend become an Answer, with a fake post that resolves or
 * rejects. A row holds the reply, the expected text, whether the answer is a failure, and the
 * number of actions listed.
 */
import { timeout } from "@kestrin/client";
import { expect, it } from "vitest";
import { S } from "@/generated/S";
import { KestrinBackendException } from "@/utils/services/brand/KestrinBackendException";
import { askAssistant } from "./askAssistant";

const refusal = (status: number) => new KestrinBackendException(status, "{}");

// An action without a label isn't listed but can still make the answer a failure, and the string
// "true" isn't success. A 502 and a timeout add cmMaybeDone to the notice, a 400 doesn't.
it.each([
  [{ reply: " Hello " }, "Hello", false, 0],
  [{ reply: 21 }, "21", false, 0],
  [{ executed: [{ label: "Light on", ok: true }, "odd", { ok: true }] }, "Done.", false, 1],
  [{ executed: [{ label: "Light on", ok: "true" }] }, S.cmSomethingWrong, true, 1],
  [{ executed: [{ ok: false }] }, S.cmSomethingWrong, true, 0],
  [["no object"], S.cmSomethingWrong, true, 0],
  [refusal(403), S.aivNotEnabled, true, 0],
  [refusal(402), S.aivLimit, true, 0],
  [refusal(400), "The assistant had a problem (400).", true, 0],
  [refusal(502), `The assistant had a problem (502). ${S.cmMaybeDone}`, true, 0],
  [timeout(), `${S.aivUnreachable("localhost")} ${S.cmMaybeDone}`, true, 0],
])("%j", async (reply, text, failed, actions) => {
  const post = () => (reply instanceof Error ? Promise.reject(reply) : Promise.resolve(reply));
  const answer = await askAssistant({ post }, [], undefined);
  expect({ ...answer, actions: answer.actions.length }).toEqual({ text, failed, actions });
});
