/*
 * Checks which sentence people get for a failed request.
 */
import { expect, test } from "vitest";
import { S } from "@/generated/S";
import { KestrinBackendException } from "@/utils/services/brand/KestrinBackendException";
import { twoStepWhy } from "./twoStepWhy";

// A known error code decides before the status does. With an unknown one, the status 401 still has
// its own sentence.
test.for([
  [403, '{"error":"two_factor_required"}', S.tfStaysOn],
  [403, "<html>", S.cmServerProblem],
  [401, '{"error":"other"}', S.tfwSignIn],
  [404, "", S.cmSomethingWrong],
  [500, "", S.cmServerProblem],
] as const)("%i %s", ([status, body, sentence]) => {
  expect(twoStepWhy(new KestrinBackendException(status, body))).toBe(sentence);
});
