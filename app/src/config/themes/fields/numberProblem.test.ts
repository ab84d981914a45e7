/*
 * Checks how typed text is read under a rule, and which keyboard the rule asks for.
 */
import { expect, test } from "vitest";
import { numberKeys, numberProblem, numberTyped } from "./numberProblem";

test.each([
  ["0X0300", 768],
  ["0300", 300],
  [" -42 ", -42],
  ["10.000", 10_000],
  ["१० ०००", 10_000],
])("where only whole numbers count, %j is %i", (typed, number) => {
  // Compares both functions at once, so a text that is accepted but read as another number fails
  // too.
  expect([numberProblem(typed, { whole: true }), numberTyped(typed, { whole: true })]).toEqual([
    undefined,
    number,
  ]);
});

// The last one has only digits but is beyond the safe integers.
test.each(["12abc", "21,5", "7 days", "0x", "99999999999999999999"])("%j is no whole number", (typed) =>
  expect(numberProblem(typed, { whole: true })).toBe("Enter a whole number"),
);

test.each([
  [{}, "text"],
  [{ min: -20, whole: true }, "text"],
  [{ min: 0 }, "decimal"],
  [{ min: 0, whole: true }, "numeric"],
])("under %j the phone's keys are %s, since only those have a minus", (rule, keys) =>
  expect(numberKeys(rule)).toBe(keys),
);
