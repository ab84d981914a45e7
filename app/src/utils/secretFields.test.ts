import { expect, test } from "vitest";
import { withoutSecretFields, withSecretsOf } from "./secretFields";

const hook = { url: "/alarm", token: "hunter2" };
const other = { url: "/night", token: "swordfish" };
const wait = { seconds: 5 };
const before = { name: "Night", password: "letmein", steps: [hook, other] };

test.for<[what: string, edited: readonly object[], again: readonly object[], asks?: boolean]>([
  ["an entry that was added", [hook, other, wait], [hook, other, wait]],
  ["an entry that was put first", [wait, hook, other], [wait, hook, other]],
  ["a secret that was typed", [hook, other, { url: "/new", token: "typed" }], [hook, other, { url: "/new" }]],
  ["an entry that was deleted", [other], [other], true],
  ["an entry that was edited", [{ ...hook, url: "/door" }, other], [{ url: "/door" }, other], true],
])("%s is kept without any secret, and comes back with those that are stored", ([, steps, again, asks]) => {
  const kept = withoutSecretFields({ before, draft: { name: "Day", password: "typed", steps } }) as Record<
    "before" | "draft",
    object
  >;
  expect(JSON.stringify(kept)).not.toMatch(/hunter2|swordfish|letmein|typed/);
  const back = withSecretsOf(kept, before);
  expect(back.draft).toEqual({ name: "Day", password: "letmein", steps: again });
  expect(back.before).toEqual(asks ? kept.before : before);
});
