import { isObject, type JsonObject } from "@kestrin/client";

// For replies that must be valid as a whole. A missing value or null gives undefined; a value of another type fails.

export const text = (value: unknown): string | undefined => {
  if (typeof (value ?? "") !== "string") throw new TypeError("A text was expected");
  return (value as string | null | undefined) || undefined;
};

export const decimal = (value: unknown): number | undefined => {
  if (typeof (value ?? 0) !== "number") throw new TypeError("A number was expected");
  return (value as number | null | undefined) ?? undefined;
};

export const objects = (value: unknown): JsonObject[] => {
  const list = value ?? [];
  if (!Array.isArray(list) || !list.every(isObject)) throw new TypeError("A list of objects was expected");
  return list;
};
