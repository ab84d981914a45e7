import { isObject, type JsonObject } from "@kestrin/client";

/** Everything that has an id, wherever in a load it lies. */
const thingsIn = (data: unknown): JsonObject[] => {
  if (Array.isArray(data)) return data.flatMap(thingsIn);
  if (!isObject(data)) return [];
  return data["id"] === undefined ? Object.values(data).flatMap(thingsIn) : [data];
};

const bare = (value: unknown) => (typeof value === "string" ? value.trim() : value);

/** A list tells less than a form. What both tell must be the same. */
const isMadeOf = (draft: JsonObject, thing: JsonObject) => {
  const told = Object.keys(draft).filter(
    (key) => bare(draft[key]) && typeof draft[key] !== "object" && thing[key],
  );
  return told.length > 0 && told.every((key) => thing[key] === bare(draft[key]));
};

/** Whether a new thing has come into its lists since. */
export const isThere = (draft: object, before: readonly unknown[], now: readonly unknown[]): boolean => {
  // The platform's ids are objects.
  const nameOf = ({ id }: JsonObject) => JSON.stringify(id);
  const known = new Set(thingsIn(before).map(nameOf));
  return thingsIn(now).some((thing) => !known.has(nameOf(thing)) && isMadeOf(draft as JsonObject, thing));
};
