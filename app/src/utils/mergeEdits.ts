import { isObject, type JsonObject } from "@kestrin/client";
import { sameJson } from "./sameJson";

export interface Merged<T> {
  readonly value: T;
  /** Somebody else changed the same thing differently. `value` has the user's change. */
  readonly clashes: boolean;
}

export interface Rules {
  /** Fields that change by themselves, such as a count: no conflict with another user. */
  readonly run?: readonly string[] | undefined;
  /** Fields whose parts belong together: a mix of two people's versions would be what neither wanted. */
  readonly whole?: readonly string[] | undefined;
  /**
   * The lists are tables of a device, where an entry without an id is identified by its position. Otherwise such a list
   * is merged as a whole.
   */
  readonly slots?: boolean;
  /** Whether a value counts as unchanged. */
  readonly same?: (before: unknown, now: unknown) => boolean;
}

/** Identifies an entry in two versions of a list. */
const keyOf = (entry: unknown) =>
  typeof entry === "string" ? entry : isObject(entry) ? (entry["id"] as string | undefined) : undefined;

const keyed = (list: readonly unknown[]) => {
  const entries = new Map(list.map((entry) => [keyOf(entry), entry]));
  return entries.size === list.length && !entries.has(undefined) ? entries : undefined;
};

type Entries = ReadonlyMap<unknown, unknown>;

/** The keys that both lists have. */
const shared = (list: Entries, other: Entries) => [...list.keys()].filter((key) => other.has(key));

/**
 * A three-way merge: applies what a user has changed between `before` and `edited` to what is stored `now`, field by
 * field, and in lists entry by entry. What they haven't touched stays as somebody else has changed it.
 */
export const mergeEdits = <T>(
  before: T,
  edited: T,
  now: T,
  { run = [], whole = [], slots, same = sameJson }: Rules = {},
): Merged<T> => {
  let clashes = false;

  const atRest = (value: unknown) =>
    isObject(value) ? { ...value, ...Object.fromEntries(run.map((key) => [key, undefined])) } : value;

  const choose = (before: unknown, edited: unknown, now: unknown): unknown => {
    if (sameJson(edited, before)) return now;
    clashes ||= !same(atRest(before), atRest(now)) && !sameJson(now, edited);
    return edited;
  };

  const merge = (before: unknown, edited: unknown, now: unknown): unknown => {
    if (sameJson(edited, before)) return now;
    if (sameJson(now, before) || sameJson(now, edited)) return edited;
    // Both users may have created it, so `before` may be missing.
    const began = before ?? {};
    if (isObject(began) && isObject(edited) && isObject(now)) {
      // If the user has chosen another thing, all of its fields are meant.
      const isChosen = choose(began["id"], edited["id"], now["id"]) !== now["id"];
      return isChosen ? edited : mergeFields(began, edited, now);
    }
    if (Array.isArray(before) && Array.isArray(edited) && Array.isArray(now)) {
      const [was, wanted, is] = [keyed(before), keyed(edited), keyed(now)];
      if (was && wanted && is) return mergeEntries(was, wanted, is);
      if (before.length === edited.length && now.length === edited.length && edited.every(isObject))
        return edited.map((entry, place) => (slots ? merge : choose)(before[place], entry, now[place]));
    }
    return choose(before, edited, now);
  };

  const mergeFields = (before: JsonObject, edited: JsonObject, now: JsonObject) => {
    const merged: Record<string, unknown> = {};
    for (const key of new Set([...Object.keys(now), ...Object.keys(edited)])) {
      const isSet = run.includes(key) && !sameJson(edited[key], before[key]);
      const lay = whole.includes(key) ? choose : merge;
      const value = isSet ? edited[key] : lay(before[key], edited[key], now[key]);
      if (value !== undefined) merged[key] = value;
    }
    return merged;
  };

  const mergeEntries = (before: Entries, edited: Entries, now: Entries) => {
    const isReordered = !sameJson(shared(before, edited), shared(edited, before));
    const keys = new Set(isReordered ? [...edited.keys(), ...now.keys()] : [...now.keys(), ...edited.keys()]);
    return [...keys].flatMap((key) => {
      const value = merge(before.get(key), edited.get(key), now.get(key));
      return value === undefined ? [] : [value];
    });
  };

  return { value: merge(before, edited, now) as T, clashes };
};

/** Lays what a person has changed between `before` and `edited` over what is stored `now`. */
export type Merge<T> = (before: T, edited: T, now: T) => Merged<T>;

export const mergeBy =
  <T>(rules: Rules = {}): Merge<T> =>
  (before, edited, now) =>
    mergeEdits(before, edited, now, rules);

/**
 * For an edit that means more than its fields: a preset also removes what somebody has added since. It is applied again
 * to what is stored now, and counts as a clash if that makes a difference.
 */
export const mergeAgain =
  <T>(again: (edited: T, now: T, before: T) => T, rules: Rules = {}): Merge<T> =>
  (before, edited, now) => {
    const merged = mergeEdits(before, edited, now, rules);
    if (sameJson(before, edited)) return merged;
    const value = again(edited, now, before);
    return { value, clashes: merged.clashes || !sameJson(value, merged.value) };
  };

/** For a message: what is typed while it is on its way stays for the next one. */
export const mergeText: Merge<{ readonly text: string }> = (before, { text }, now) => ({
  value: { text: text.startsWith(before.text) ? now.text + text.slice(before.text.length) : text },
  clashes: false,
});
