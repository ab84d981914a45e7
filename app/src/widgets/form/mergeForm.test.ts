/*
 * Plays saves whose answer was lost through `mergeBy`. Where what is stored matches such a try,
 * the person's changes count from that try and not from `before`, so that one's own save is no
 * clash.
 */
import { expect, test } from "vitest";
import { mergeBy } from "./mergeForm";

const first = { row: 0, kind: "output", index: 1, wire: 1, stored: { method: "setOutput" } };
const held = { ...first, stored: { ...first.stored, channels: null } };
const made = { row: 1_790_000_000_000, kind: "notify", title: "Too warm ", deviceName: "Boiler" };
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
    // Only a list that matches the sent `[first, made]` is one's own. With the title "Cold" no try
    // fits, so the changes count from `[first]` and the two added entries clash.
    const form = { before: { steps: [first] }, draft: { steps }, sent: [{ steps: [first, made] }] };
    expect(mergeBy<{ steps: readonly object[] }>()(form, { steps: now })).toMatchObject({
      value: { steps: value },
      clashes,
    });
  },
);

test.for([
  ["the number of an entry", [{ id: 1, name: "Pump" }], [{ id: 2, name: "Pump" }], [{ id: 3, name: "Pump" }]],
  [
    "what an entry hadn't had",
    [{ name: "Pump" }],
    [{ name: "Pump", delay: 5 }],
    [{ name: "Pump", delay: 6 }],
  ],
  ["the thing that is meant", { of: { id: "1" } }, { of: { id: "2" } }, { of: { id: "3" } }],
])("%s is corrected after a save without an answer", ([, before, sent, edited]) => {
  // What is stored is the sent try itself, so a number that went from 1 to 2 and then 3 is merged
  // as a change from 2 to 3.
  expect(mergeBy<unknown>()({ before, draft: edited, sent: [sent] }, sent)).toMatchObject({
    value: edited,
    clashes: false,
  });
});
