/*
 * Holds the app to one meaning for each failure, whichever way a request was made. Each row sets
 * one trouble in the simulator, sends five kinds of call into it, and compares both the classified
 * failure and the sentence for people.
 */
import { OrvantaError } from "@kestrin/client";
import { expect, test } from "vitest";
import { brandForTests } from "../brand/testing";
import { failureOf, mayBeDone } from "./failureOf";
import { whyNotDone } from "./whyNotDone";

const world = brandForTests();
const noAccess = "You do not have access to this.";
const serverProblem = "The server had a problem. Try again in a moment.";
const offline = "No connection. Check your network and try again.";

// HTML marks an answer that didn't come from the server, so its status counts for nothing: a
// proxy's 404 is "trouble", while the server's own 404 is "gone". `retryAfter` is in seconds and
// `wait` in milliseconds, so 9 becomes 9000.
test.each([
  ["nobody", { drop: true }, { kind: "unanswered" }, offline],
  ["a public network", { html: true }, { kind: "trouble" }, serverProblem],
  ["a proxy that wants a sign-in", { html: true, status: 401 }, { kind: "trouble" }, serverProblem],
  ["a proxy that forbids", { html: true, status: 403 }, { kind: "trouble" }, serverProblem],
  ["a proxy without a way there", { html: true, status: 404 }, { kind: "trouble" }, serverProblem],
  ["a proxy in a hurry", { html: true, status: 429, retryAfter: 9 }, { wait: 9000 }, serverProblem],
  ["a server in a hurry", { status: 429, retryAfter: 9 }, { kind: "trouble", wait: 9000 }, serverProblem],
  ["a server that starts", { status: 503 }, { kind: "trouble" }, serverProblem],
  ["a refusal", { status: 403, errorCode: 20 }, { kind: "forbidden" }, noAccess],
  ["a missing thing", { status: 404, errorCode: 32 }, { kind: "gone" }, "It is gone"],
  ["a wrong request", { status: 400, errorCode: 31 }, { kind: "refused" }, "Not done"],
])("%s means the same, whatever was asked", async (_, trouble, failure, sentence) => {
  const { signIn, client, backend } = world.startApp();
  await signIn();
  world.simulator.trouble.requests(trouble);
  const calls = [
    client.getUserService().getUser(),
    client.get("/api/otaPackage/1/download", { asStream: true }),
    backend.get("/api/devices"),
    backend.getText("/api/energy/reports.csv"),
    backend.callPublic("GET", "/api/health"),
  ];
  for (const outcome of await Promise.allSettled(calls)) {
    // A call that succeeds by mistake gives false here, which matches no row, so the test fails.
    const error = outcome.status === "rejected" && outcome.reason;
    expect(failureOf(error)).toMatchObject(failure);
    // The text for "gone" may show only in the row of the missing thing.
    expect(whyNotDone(error, "Not done", { gone: "It is gone" })).toBe(sentence);
  }
});

test("a server in a hurry has done nothing; one in trouble may have", () => {
  // Both count as "trouble", so only the status 429 tells them apart.
  expect([429, 503].map((status) => mayBeDone(new OrvantaError("", { status })))).toEqual([false, true]);
});
