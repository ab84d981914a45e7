import { isObject, type JsonObject } from "@kestrin/client";

const membersOf = (object: JsonObject) => Object.keys(object).filter((key) => object[key] !== undefined);

/**
 * Whether two dates are equal, or two lists or objects whose members are the `same`. An undefined member counts as
 * missing.
 */
export const alike = (a: unknown, b: unknown, same: (a: unknown, b: unknown) => boolean): boolean => {
  if (a instanceof Map && b instanceof Map) return alike([...a], [...b], same);
  if (Array.isArray(a) && Array.isArray(b))
    return a.length === b.length && a.every((item, place) => same(item, b[place]));
  if (!isObject(a) || !isObject(b)) return false;
  if (a instanceof Date || b instanceof Date) return Number(a) === Number(b);
  const keys = membersOf(a);
  return keys.length === membersOf(b).length && keys.every((key) => same(a[key], b[key]));
};

/** Ignores the order of keys. Members that are identical aren't compared in depth. */
export const sameJson = (a: unknown, b: unknown): boolean => a === b || alike(a, b, sameJson);

/** Whoever unticks something and ticks it again finds it at the end of the list. */
const sorted = (value: unknown) =>
  Array.isArray(value) && value.every((item) => typeof item === "string") ? value.toSorted() : value;

/** The same for what people fill in: neither blanks around a text count, nor the order in which they tick things. */
export const sameTyped = (a: unknown, b: unknown): boolean =>
  typeof a === "string" && typeof b === "string"
    ? a.trim() === b.trim()
    : a === b || alike(sorted(a), sorted(b), sameTyped);
