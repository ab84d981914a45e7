/*
 * Runs the merges on small versions of the same data. The first table holds cases that end without
 * a clash, the second those where both people changed the same thing, so that the edited version
 * stands whole and `clashes` is set. The other tests cover running counts, tables merged by
 * position and a message that is typed on.
 */
import { expect, test } from "vitest";
import { mergeEdits, mergeText } from "./mergeEdits";

/**
 * Ids follow the position, from 1, so a name at the same place in two versions belongs to the same
 * row: `rows("A", "B")` and `rows("X", "B")` differ in row 1 only.
 */
const rows = (...names: string[]) => names.map((name, at) => ({ id: at + 1, name }));

/** The value that was read, the user's version, what is stored by now, and the merged result. */
const cases: readonly [what: string, before: unknown, edited: unknown, now: unknown, merged: unknown][] = [
  [
    "an untouched field keeps its newer value",
    { a: 1, b: 1 },
    { a: 2, b: 1 },
    { a: 1, b: 3 },
    { a: 2, b: 3 },
  ],
  ["a field that came since stays", { a: 1 }, { a: 2 }, { a: 1, c: 5 }, { a: 2, c: 5 }],
  [
    "two limits, where there were none",
    {},
    { most: { day: 5 } },
    { most: { month: 9 } },
    { most: { day: 5, month: 9 } },
  ],
  ["a field that was taken away stays away", { a: 1, b: 1 }, { a: 2, b: 1 }, { a: 1 }, { a: 2 }],
  ["two rows of a table", rows("A", "B"), rows("X", "B"), rows("A", "Y"), rows("X", "Y")],
  [
    "rows without ids",
    [{ n: 1 }, { n: 2 }],
    [{ n: 9 }, { n: 2 }],
    [{ n: 1 }, { n: 8 }],
    [{ n: 9 }, { n: 8 }],
  ],
  ["shared devices", ["a", "b", "c"], ["a", "b", "c", "d"], ["a", "c"], ["a", "c", "d"]],
  [
    "a removed and an added row",
    rows("A", "B"),
    rows("A"),
    rows("A", "B", "C"),
    [rows("A")[0], { id: 3, name: "C" }],
  ],
  ["an order that somebody changed", ["a", "b", "c"], ["a", "b"], ["b", "a", "c"], ["b", "a"]],
  ["an order that the person changed", ["a", "b"], ["b", "a"], ["a", "b", "c"], ["b", "a", "c"]],
  [
    "a device that was chosen, where another one was offered",
    { device: { id: "a", kind: 1 } },
    { device: { id: "b", kind: 1 } },
    { device: { id: "a", kind: 2 } },
    { device: { id: "b", kind: 1 } },
  ],
  ["both did the same", { a: 1 }, { a: 2 }, { a: 2 }, { a: 2 }],
];

test.each(cases)("%s", (_, before, edited, now, merged) => {
  expect(mergeEdits(before, edited, now)).toEqual({ value: merged, clashes: false });
});

// Numbers have no key, so a pair is chosen as a whole: 7–20 against 8–19 clashes and doesn't
// become 8–20.
test.each([
  ["one field", { a: 1 }, { a: 2 }, { a: 3 }],
  ["a pair of numbers", { hours: [7, 19] }, { hours: [7, 20] }, { hours: [8, 19] }],
  [
    "an entry without an id, which may be another one by now",
    [{ n: 1, on: 1 }],
    [{ n: 2, on: 1 }],
    [{ n: 1, on: 0 }],
  ],
  ["a row that somebody removed", rows("A", "B"), rows("A", "X"), rows("A")],
])("%s that both changed clashes, and the person's change stands", (_, before, edited, now) => {
  expect(mergeEdits(before, edited, now)).toEqual({ value: edited, clashes: true });
});

test("a table without ids is merged by its places, and a count that runs is nobody's change", () => {
  const [before, edited] = [[{ name: "A", count: 1 }], [{ name: "X", count: 0 }]];
  const now = [{ name: "A", count: 5, unit: "m³" }];
  // With `slots`, the entries at place 0 are merged field by field, so the new `unit` comes in
  // beside the edited name. The person set `count` from 1 to 0, which wins over the stored 5
  // without a clash.
  expect(mergeEdits<unknown>(before, edited, now, { run: ["count"], slots: true })).toEqual({
    value: [{ name: "X", count: 0, unit: "m³" }],
    clashes: false,
  });
  // Nor is it when the whole thing is deleted.
  const zone = { id: 1, count: 1 };
  // The deleted row has no edited version. `count` is blanked on both sides before they are
  // compared, so 1 and 5 don't count as a change.
  expect(mergeEdits([zone], [], [{ ...zone, count: 5 }], { run: ["count"] })).toEqual({
    value: [],
    clashes: false,
  });
});

test("what is typed after a message has left stays, without that message", () => {
  // "Done" is the message that was sent, and the stored draft is empty by now. "Done now" begins
  // with it and keeps " now"; "Fixed" doesn't, and stays whole.
  const left = (text: string) => mergeText({ text: "Done" }, { text }, { text: "" }).value.text;
  expect(["Done", "Done now", "Fixed"].map(left)).toEqual(["", " now", "Fixed"]);
});
