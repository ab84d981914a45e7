/*
 * A sent list with a new entry must count as stored despite a lost blank, a null and another row
 * number, but not with a changed title or a surplus entry.
 */
import { expect, test } from "vitest";
import { isStoredAs } from "./isStoredAs";

const first = { row: 0, kind: "output", index: 1, wire: 1, stored: { method: "setOutput" } };
const held = { ...first, stored: { ...first.stored, channels: null } };
/**
 * Only this side has `deviceName` and only `read` has `stored`, so neither is compared.
 */
const made = { row: 1_790_000_000_000, kind: "notify", title: "Too warm ", deviceName: "Boiler" };
const read = { row: 1, kind: "notify", title: "Too warm", stored: { type: "notify" } };

test.for([
  ["a new entry, which the server has given more", [held, read], true],
  ["somebody else's entry in its place", [held, { ...read, title: "Cold" }], false],
  ["another entry more", [held, read, read], false],
] as const)("what was sent is told from %s", ([, now, isSame]) => {
  expect(isStoredAs({ steps: [first, made] }, { steps: now })).toBe(isSame);
});
