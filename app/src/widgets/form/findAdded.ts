import { isObject, type JsonObject } from "@kestrin/client";

const idOf = ({ id, userId }: JsonObject) => id ?? userId;

/** Everything that has an id, wherever in a load it lies: also the members of a home. */
const thingsIn = (data: unknown): JsonObject[] => {
  if (Array.isArray(data)) return data.flatMap(thingsIn);
  if (!isObject(data)) return [];
  const within = Object.values(data).flatMap(thingsIn);
  return idOf(data) === undefined ? within : [data, ...within];
};

const bare = (value: unknown) => (typeof value === "string" ? value.trim() : value);

/** A list tells less than a form. What both tell must be the same. */
const isMadeOf = (draft: JsonObject, thing: JsonObject): boolean => {
  const told = Object.keys(draft).filter(
    (key) => bare(draft[key]) && !Array.isArray(draft[key]) && thing[key],
  );
  const isSame = (typed: unknown, listed: unknown) =>
    isObject(typed) && isObject(listed) ? isMadeOf(typed, listed) : listed === bare(typed);
  return told.length > 0 && told.every((key) => isSame(draft[key], thing[key]));
};

/** The new thing, if it has come into its lists since. */
export const findAdded = (
  draft: object,
  before: readonly unknown[],
  now: readonly unknown[],
): JsonObject | undefined => {
  // The platform's ids are objects.
  const nameOf = (thing: JsonObject) => JSON.stringify(idOf(thing));
  const known = new Set(thingsIn(before).map(nameOf));
  return thingsIn(now).find((thing) => !known.has(nameOf(thing)) && isMadeOf(draft as JsonObject, thing));
};
