import type { JsonObject } from "@kestrin/client";

/**
 * The stored trigger with only the members that people changed. The form has fewer members than the backend, and
 * rounds some of them: `before` is what it would have written without any change.
 */
export const withChanges = (stored: JsonObject, before: JsonObject, now: JsonObject): JsonObject => {
  const changed = Object.keys({ ...before, ...now }).filter(
    (key) => JSON.stringify(before[key]) !== JSON.stringify(now[key]),
  );
  const members = Object.entries({ ...stored, ...Object.fromEntries(changed.map((key) => [key, now[key]])) });
  return Object.fromEntries(members.filter(([, value]) => value !== undefined));
};
