/*
 * Checks that a merge recognises an entry which one's own unanswered save had added, and reports a
 * clash where the added entry has another title.
 */
import { expect, test } from "vitest";
import { mergeForm } from "./saveOver";

const first = { row: 0, kind: "output", index: 1, wire: 1, stored: { method: "setOutput" } };
const held = { ...first, stored: { ...first.stored, channels: null } };
const made = { row: 1_790_000_000_000, kind: "notify", title: "Too warm ", deviceName: "Boiler" };
/**
 * This is `made` as it is read back: another `row`, a title without its trailing blank and no
 * `deviceName`, so plain equality can't match them.
 */
const read = { row: 1, kind: "notify", title: "Too warm", stored: { type: "notify" } };
const next = { ...made, title: "Still too warm" };

test.for([
  ["as it is now stored", [first, made], [held, read], [held, read], false],
  ["and another was added since", [first, made, next], [held, read], [first, made, next], false],
  [
    "unless somebody else has added another",
    [first, made],
    [held, { ...read, title: "Cold" }],
    [first, made],
    true,
  ],
] as const)(
  "an entry that was added by a save without an answer is one's own, %s",
  ([, steps, now, value, clashes]) => {
    // `before` lacks the second entry, so `sent` is what links it to this form.
    const form = { before: { steps: [first] }, edited: { steps }, sent: [{ steps: [first, made] }] };
    expect(mergeForm<{ steps: readonly object[] }>(form, { steps: now })).toMatchObject({
      value: { steps: value },
      clashes,
    });
  },
);
