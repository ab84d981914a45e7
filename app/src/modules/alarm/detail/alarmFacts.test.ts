/*
 * Checks how an alarm's free-form details are sorted into known facts and others, and how a
 * reading becomes a sentence.
 */
import { expect, test } from "vitest";
import { alarmFacts, readingLine } from "./alarmFacts";

const reading = { rule: "", key: "tankLevel", value: 12, threshold: 20, site: "North" };

// The second case has no source, so its key, value and threshold are ordinary details and land in
// others. In the third, the empty note becomes undefined and the null is dropped, while false is
// kept as text.
test.each([
  [
    { ...reading, source: "kestrin-rule" },
    { rule: "", reading: { key: "tankLevel", value: "12", limit: "20" }, others: [["site", "North"]] },
  ],
  [
    { ...reading, instructions: "Refill" },
    {
      instructions: "Refill",
      rule: undefined,
      reading: undefined,
      others: Object.entries({ key: "tankLevel", value: "12", threshold: "20", site: "North" }),
    },
  ],
  [
    { raisedBy: "hand", by: "Ann", note: "", extra: [1, 2], gone: null, open: false },
    { byHand: true, by: "Ann", note: undefined, others: Object.entries({ extra: "[1,2]", open: "false" }) },
  ],
  ["just a text", { byHand: false, rule: undefined, others: [] }],
])("the facts in %j", (details, facts) => {
  expect(alarmFacts(details)).toMatchObject(facts);
});

// A key of separators alone, such as __, leaves no words, so it is shown as it is.
test.each([
  [{ key: "tankLevel", value: "12", limit: "20" }, "Tank level read 12, past the line at 20."],
  [{ key: "supply_temp.C", value: "0" }, "Supply temp c read 0."],
  [{ key: "__", limit: "5" }, "__, limit: 5"],
  [{ value: "1" }, "The reading read 1."],
  [{ key: "level" }, undefined],
])("%j reads: %s", (tripped, sentence) => {
  expect(readingLine(tripped)).toBe(sentence);
});
