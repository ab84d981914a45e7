import { isObject, type JsonObject } from "@kestrin/client";

const membersOf = (object: JsonObject) => Object.keys(object).filter((key) => object[key] !== undefined);

/** Two dates, or two lists or objects whose members are the `same`. One that is undefined is none. */
export const alike = (a: unknown, b: unknown, same: (a: unknown, b: unknown) => boolean): boolean => {
  if (a instanceof Map && b instanceof Map) return alike([...a], [...b], same);
  if (Array.isArray(a) && Array.isArray(b))
    return a.length === b.length && a.every((item, place) => same(item, b[place]));
  if (!isObject(a) || !isObject(b)) return false;
  if (a instanceof Date || b instanceof Date) return Number(a) === Number(b);
  const keys = membersOf(a);
  return keys.length === membersOf(b).length && keys.every((key) => same(a[key], b[key]));
};

/** The order of keys doesn't count. What both share isn't looked into. */
export const sameJson = (a: unknown, b: unknown): boolean => a === b || alike(a, b, sameJson);

/** The same for people: blanks around a text mean nothing. */
export const sameTyped = (a: unknown, b: unknown): boolean =>
  typeof a === "string" && typeof b === "string" ? a.trim() === b.trim() : a === b || alike(a, b, sameTyped);
