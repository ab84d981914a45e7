/*
 * Pins down which problem is reported for a password, with the default needs and with a policy
 * given.
 */
import { expect, test } from "vitest";
import { passwordChecks, ruleProblem } from "./passwordRules";

// Each password breaks one rule at most, so these cases don't depend on the order of the checks.
test.each([
  ["Abcdefg1", undefined],
  ["Äüößöäü1", undefined],
  ["Abc1", "Use at least 8 characters."],
  ["abcdefg1", "Use at least one capital letter (A–Z)."],
  ["ABCDEFG1", "Use at least one small letter (a–z)."],
  ["Abcdefgh", "Use at least one number (0–9)."],
  ["Abcdef 1", "Leave out spaces."],
  [`Ab1${"x".repeat(70)}`, "Use no more than 72 characters."],
])("%s: %s", (password, problem) => {
  expect(ruleProblem(password)).toBe(problem);
});

// A given policy replaces the defaults as a whole: "abc!" needs no capital or number here, but has
// one symbol of the two.
test("the server's policy holds over the defaults", () => {
  const policy = { minimumLength: 4, minimumSpecialCharacters: 2 };
  expect(ruleProblem("abc!", policy)).toBe("Use at least 2 symbols, such as ! or @.");
  expect(ruleProblem("ab!@", policy)).toBeUndefined();
  expect(passwordChecks("abcd", policy).map(({ isMet }) => isMet)).toEqual([true, false]);
});
