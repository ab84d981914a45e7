import { isObject } from "@kestrin/client";

/** Two lists or two objects whose members are the `same`. */
export const alike = (a: unknown, b: unknown, same: (a: unknown, b: unknown) => boolean): boolean => {
  if (Array.isArray(a) && Array.isArray(b))
    return a.length === b.length && a.every((item, place) => same(item, b[place]));
  if (!isObject(a) || !isObject(b)) return false;
  const keys = Object.keys(a);
  return keys.length === Object.keys(b).length && keys.every((key) => same(a[key], b[key]));
};

/** The order of keys doesn't count. What both share isn't looked into. */
export const sameJson = (a: unknown, b: unknown): boolean => a === b || alike(a, b, sameJson);
