import { isObject, type JsonObject } from "@kestrin/client";
import * as read from "@/utils/read";
import { alike } from "@/utils/sameJson";

/** A writable copy of a stored object, for a change. */
export type Draft = Record<string, unknown>;

type Origins = Map<object, unknown>;

// Not through JSON text: that would make a second copy of every picture.
const copyOf = (value: unknown, origins?: Origins): unknown => {
  if (typeof value !== "object" || value === null) return value;
  const copy = Array.isArray(value)
    ? value.map((item) => copyOf(item, origins))
    : Object.fromEntries(Object.entries(value).map(([key, member]) => [key, copyOf(member, origins)]));
  origins?.set(copy, value);
  return copy;
};

/** Puts the original back wherever the copy still says the same. */
const settled = (value: unknown, origins: Origins): unknown => {
  if (typeof value !== "object" || value === null) return value;
  const origin = origins.get(value);
  const members = Array.isArray(value)
    ? value.map((item) => settled(item, origins))
    : Object.fromEntries(
        Object.entries(value)
          .filter(([, member]) => member !== undefined)
          .map(([key, member]) => [key, settled(member, origins)]),
      );
  return alike(members, origin, Object.is) ? origin : members;
};

export type Writable<T> = { -readonly [Key in keyof T]: T[Key] };

/**
 * Applies `edit` to a copy of the value and returns that. Unchanged parts are shared with the original, so that a
 * step of the history takes memory only for what changed, and an unchanged tile stays the same object. A member that
 * is set to undefined is removed.
 */
export const edited = <T extends object>(value: T, edit: (draft: Writable<T>) => void): T => {
  const origins: Origins = new Map();
  const draft = copyOf(value, origins) as Writable<T>;
  edit(draft);
  return settled(draft, origins) as T;
};

/** A copy that shares no object or list with the original. */
export const appCopyMap = (value: JsonObject): Draft => copyOf(value) as Draft;

/** The object under a key, made when there is none. */
export const objectIn = (owner: Draft, key: string): Draft =>
  isObject(owner[key]) ? owner[key] : (owner[key] = {});

/** The list under a key, made when there is none. */
export const listIn = (owner: Draft, key: string): unknown[] =>
  Array.isArray(owner[key]) ? owner[key] : (owner[key] = []);

export const idOf = (thing: unknown): string => read.asText(read.object(thing)["id"]) ?? "";

let sequence = 0;

/** "w" for a tile, "z" for a zone, "l" for a layout. */
export const appNewId = (prefix: "w" | "z" | "l" = "w"): string =>
  prefix + Date.now().toString(36) + (sequence++).toString(36);
