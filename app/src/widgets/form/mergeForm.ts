import { isObject } from "@kestrin/client";
import { mergeEdits, type Merged, type Rules } from "@/utils/mergeEdits";
import { alike, sameJson } from "@/utils/sameJson";

interface Edited<T> {
  /** What the person's changes count from. */
  readonly before: T;
  readonly draft: T;
  /** What earlier tries have sent whose answer was lost, the newest first. Any of them may have arrived. */
  readonly sent: readonly T[];
}

/** Lays a form's changes over what is stored now. */
export type Merge<T> = (edited: Edited<T>, now: T) => Merged<T>;

/** Only one side knows the id of an entry, or its row on the screen; and only what was read tells how it is stored. */
const told = (entry: unknown, by: unknown) =>
  isObject(entry) && isObject(by)
    ? Object.fromEntries(Object.entries(entry).filter(([name]) => name !== "row" && name in by))
    : entry;

/** Nothing is often stored as null, and an id may be given only there. */
const bare = (value: unknown, by: unknown) =>
  isObject(value) && isObject(by)
    ? Object.fromEntries(
        Object.entries(value).filter(
          ([name, member]) => member !== null && (name !== "id" || (member && by[name])),
        ),
      )
    : value;

/** Whether that is how it is stored: a text or a phone number may have lost its blanks. */
const isStoredAs = (sent: unknown, now: unknown): boolean => {
  if (typeof sent === "string" && typeof now === "string")
    return sent.replaceAll(/\s/g, "") === now.replaceAll(/\s/g, "");
  if (Array.isArray(sent))
    return alike(sent, now, (entry, stored) => isStoredAs(told(entry, stored), told(stored, entry)));
  return sent === now || alike(bare(sent, now), bare(now, sent), isStoredAs);
};

/** Nobody else is behind what the form's own tries have brought about. */
const startOf = <T>({ before, sent }: Edited<T>, now: T, rules: Rules) =>
  sent.find(
    // One that changed nothing isn't told from what others do.
    (one) => !sameJson(one, before) && isStoredAs(mergeEdits(before, one, now, rules).value, now),
  );

export const mergeBy =
  <T>(rules: Rules = {}): Merge<T> =>
  (edited, now) => {
    const own = startOf(edited, now, rules);
    return own
      ? mergeEdits(own, edited.draft, now, { ...rules, slots: true, same: isStoredAs })
      : mergeEdits(edited.before, edited.draft, now, rules);
  };

/**
 * For what means more than its fields: a preset also takes away what somebody has added since. It is done once more over
 * what is stored now, and people are asked where that differs.
 */
export const mergeAgain =
  <T>(again: (draft: T, now: T, before: T) => T, rules: Rules = {}): Merge<T> =>
  (edited, now) => {
    const { before, draft } = edited;
    const merged = mergeBy<T>(rules)(edited, now);
    if (sameJson(before, draft)) return merged;
    const value = again(draft, now, startOf(edited, now, rules) ?? before);
    return { value, clashes: merged.clashes || !sameJson(value, merged.value) };
  };
