/*
 * Checks how numbers as people type them turn into international ones.
 */
import { expect, test } from "vitest";
import { numberIn } from "./countries";

// India drops the first 0 and gets +91; Italy keeps its 0.
test.each([
  ["IN", "098765 43210", "+919876543210"],
  ["US", "1 (201) 555-0123", "+12015550123"],
  ["IT", "06 6988 1234", "+390669881234"],
  ["IN", "+49 155 50999", "+4915550999"],
  ["IN", "0049 155 50999", "+4915550999"],
  ["IN", "12", undefined],
  [undefined, "98765 43210", undefined],
])("in %s, %s is %s", (country, text, number) => {
  expect(numberIn(country, text)).toBe(number);
});
