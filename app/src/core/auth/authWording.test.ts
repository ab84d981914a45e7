/*
 * Checks which sentence people read when a sign-in, a second factor or a code fails: the
 * platform's own text where it helps, and a general one where the answer isn't the platform's or
 * can't be read.
 */
import { FormatError, OrvantaError } from "@kestrin/client";
import { expect, test } from "vitest";
import { S } from "@/generated/S";
import { codeProblem, factorProblem, signInProblem } from "./authWording";

/**
 * With `isFromPlatform` false, the message is text that no user may see, such as "502: Bad
 * Gateway".
 */
const refusal = (status: number, message: string, isFromPlatform = true) =>
  new OrvantaError(message, { status, replyStatus: status, isFromPlatform });

test("a number that the server refuses is no wrong code, and nobody reads the words of a proxy", () => {
  const badNumber = refusal(400, "The number can't get messages");
  expect(factorProblem(badNumber)).toBe(S.rstError("The number can't get messages"));
  expect(codeProblem(badNumber)).toBe(S.verificationCodeInvalid);
  const unreadable = new OrvantaError("The server's reply can't be read", { errorCode: "general" });
  for (const problemOf of [signInProblem, codeProblem, factorProblem])
    for (const outage of [
      refusal(502, "502: Bad Gateway", false),
      unreadable,
      new FormatError("text expected, not nothing"),
    ])
      expect(problemOf(outage)).toBe(S.cmServerProblem);
  expect(signInProblem(refusal(500, "The licence has run out"))).toBe("The licence has run out");
});
