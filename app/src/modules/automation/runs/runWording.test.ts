/*
 * Checks the English wording of runs, steps and remarks. Most inputs go through `fromJson` first,
 * as replies of the backend do, so the cases also cover how missing, mistyped or broken fields are
 * read. The expected texts are whole sentences, so a changed translation fails here too.
 */
import { describe, expect, it } from "vitest";
import { AutoNames } from "../actionWords";
import { AutomationRun, RunStep } from "./AutomationRun";
import { noteWords, ranWords, runInputWords, runStatusWords, runTimeWords } from "./runWording";
import { checkWords, stepWords } from "./stepWording";

/**
 * Knows device 7 only. A reading of device 8 therefore reads without a name, and not as
 * "(removed)".
 */
const names = new AutoNames({ devices: new Map([["7", "Pump"]]), unnamed: "(removed)" });

// The input may be JSON text or an object, and broken text counts as no input. The number 7 finds
// the device "7". "constructor" stands on every plain object's prototype, so it would find a
// function if the table were not asked with `Object.hasOwn`; it falls back to the words for an
// arrival.
it.each([
  ['{"kind":"manual"}', "Run by hand"],
  ["{", undefined],
  [{ kind: "reading", deviceId: 7, key: "level", value: 12.5 }, "Pump: level was 12.5"],
  [{ kind: "reading", deviceId: 8, key: "level", value: 0 }, "level was 0"],
  [{ kind: "presence", event: "lastLeave", person: "Dana" }, "Dana was the last to leave"],
  [{ kind: "presence", event: "constructor", person: "Dana" }, "Dana came home"],
  [{ kind: "security", on: "armed", mode: "night" }, "The home was armed: Night"],
  [{ kind: "security" }, "The alarm went off"],
  [{ kind: "webhook" }, undefined],
])("a run set off by %j reads %s", (input, words) => {
  expect(runInputWords(AutomationRun.fromJson({ input }).input, names)).toBe(words);
});

// Only statuses that need attention are named; a running or unknown one just says that it ran.
it.each([
  ["failed", "Rinse: Failed"],
  ["skipped", "Rinse: Skipped"],
  ["running", "“Rinse” ran"],
  ["waiting", "Rinse: Waiting"],
  [undefined, "“Rinse” ran"],
])("one that was run by hand and answered with %s reads %s", (status, words) =>
  expect(ranWords("Rinse", status)).toBe(words),
);

describe("a step", () => {
  const action = { type: "device", deviceId: "7", method: "setOutput", params: { index: 2, value: 1 } };

  // Only a real `true` counts as ok, so the text "true" reads as not met. The result "OK" is left
  // out after a success, but a failed action keeps its answer. A timeout wins over the note
  // "waiting", a round without numbers is 1 of 1, and an unknown kind is shown as it came.
  it.each([
    [{ kind: "trigger", note: "a webhook" }, "Started: a webhook"],
    [{ kind: "conditions", ok: "true" }, "Its conditions did not hold, so nothing ran"],
    [{ kind: "action", action: JSON.stringify(action), ok: true, result: "OK" }, "Pump: output 2 on"],
    [{ kind: "action", action, ok: false, result: "ok" }, "Pump: output 2 on - ok"],
    [{ kind: "wait", seconds: 120, note: "waiting" }, "Waiting 2 min"],
    [
      { kind: "waitUntil", seconds: 90, timedOut: true, note: "waiting" },
      "Gave up waiting after 90 s and stopped",
    ],
    [{ kind: "waitUntil", ok: true, seconds: 0 }, "Its condition came true"],
    [{ kind: "repeat" }, "Round 1 of 1"],
    [{ kind: "cancelled", note: "cancelled by the owner" }, "Stopped by the owner"],
    [{ kind: "teleport" }, "teleport"],
  ])("%j reads %s", (step, words) => {
    expect(stepWords(RunStep.fromJson(step), names, undefined)).toBe(words);
  });

  it("says what each of its checks saw", () => {
    // "odd" is no object and is dropped, so five entries give four lines. A reading of 0 is still
    // a value, and `missing` wins over what was seen.
    const checks = [
      { type: "presence", saw: ["a", "b"] },
      { type: "presence", saw: [] },
      "odd",
      { type: "deviceState", saw: 0 },
      { type: "security", saw: "away", missing: "no such home" },
    ];
    expect(RunStep.fromJson({ checks }).checks.map(checkWords)).toEqual([
      "Who is home: 2 at home",
      "Who is home: nobody home",
      "Reading: 0",
      "Security: home not found",
    ]);
  });
});

it("leaves the backend's words as they are where it knows no others", () => {
  // The pattern has to match the whole remark, so one word more leaves it untranslated.
  expect(noteWords("12 steps left out")).toBe("12 steps left out here");
  expect(noteWords("12 steps left out now")).toBe("12 steps left out now");
  expect(runStatusWords("queued")).toBe("queued");
});

// Now is noon on March 5, so a time on March 6 needs its day. 900 ms is below one second and not
// worth saying, and 90 s is rounded to 2 min.
it.each([
  [{ status: "waiting", resumeAt: "2026-03-05T19:30" }, "Carries on at 19:30"],
  [{ status: "waiting", resumeAt: "2026-03-06T07:30" }, "Carries on at Mar 6 07:30"],
  [{ startedAt: "2026-03-05T10:00:00", finishedAt: "2026-03-05T10:00:00.900" }, undefined],
  [{ startedAt: "2026-03-05T10:00:00", finishedAt: "2026-03-05T10:01:30" }, "Took 2 min"],
])("the time of %j reads %s", (run, words) => {
  expect(runTimeWords(AutomationRun.fromJson(run), Date.parse("2026-03-05T12:00"))).toBe(words);
});
