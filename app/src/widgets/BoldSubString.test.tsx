/*
 * Checks that the matches are marked and that the text around them stays complete.
 */
import { expect, test } from "vitest";
import { show } from "@/utils/testing/show";
import { BoldSubString } from "./BoldSubString";

// Special characters must be taken literally: as a pattern, "." would mark all four characters of
// "12.5" instead of one.
test.each([
  ["Pump, PUMP house", "pump", ["Pump", "PUMP"]],
  ["Hall 2 (north-east) + yard", "(north-east) +", ["(north-east) +"]],
  ["12.5", ".", ["."]],
  ["Pump", "", []],
])("%s, searched for %s, marks %j", async (text, search, marked) => {
  show(
    <p id="found">
      <BoldSubString text={text} search={search} />
    </p>,
  );
  await expect.poll(() => document.getElementById("found")?.textContent).toBe(text);
  expect([...document.querySelectorAll("#found mark")].map((mark) => mark.textContent)).toEqual(marked);
});
