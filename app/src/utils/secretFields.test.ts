import { expect, test } from "vitest";
import { withoutSecretFields, withSecretsOf } from "./secretFields";

const hook = { url: "/alarm", token: "hunter2" };
const other = { url: "/night", token: "swordfish" };
const wait = { seconds: 5 };

test.for<[what: string, edited: readonly object[], again: readonly object[]]>([
  ["an entry that was added", [hook, other, wait], [hook, other, wait]],
  ["an entry that was put first", [wait, hook, other], [wait, hook, other]],
  ["an entry that was deleted", [other], [other]],
  ["an entry that was edited", [{ ...hook, url: "/door" }, other], [{ ...hook, url: "/door" }, other]],
  ["a secret that was typed", [hook, other, { url: "/new", token: "typed" }], [hook, other, { url: "/new" }]],
])("%s is kept without any secret, and comes back with those that are stored", ([, steps, again]) => {
  const kept = withoutSecretFields({ name: "Night", steps });
  expect(JSON.stringify(kept)).not.toMatch(/hunter2|swordfish|typed/);
  expect(withSecretsOf(kept, { name: "Night", steps: [hook, other] })).toEqual({
    name: "Night",
    steps: again,
  });
});
