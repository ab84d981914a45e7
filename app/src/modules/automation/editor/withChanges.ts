import type { JsonObject } from "@kestrin/client";

/**
 * What was stored, with only the members that people changed. The form holds less than the backend does, and rounds
 * some of it: `before` is what it would have written untouched.
 */
export const withChanges = (stored: JsonObject, before: JsonObject, now: JsonObject): JsonObject => {
  const changed = Object.keys({ ...before, ...now }).filter(
    (key) => JSON.stringify(before[key]) !== JSON.stringify(now[key]),
  );
  const members = Object.entries({ ...stored, ...Object.fromEntries(changed.map((key) => [key, now[key]])) });
  return Object.fromEntries(members.filter(([, value]) => value !== undefined));
};
