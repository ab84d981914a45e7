import { ksConfirm, type Question } from "@/config/themes";
import { S } from "@/generated/S";
import { isObject } from "@kestrin/client";
import { mergeEdits, type Rules } from "@/utils/mergeEdits";
import { alike, sameJson } from "@/utils/sameJson";
import { SaveCalledOff } from "./SaveCalledOff";

interface Merging<T> extends Rules {
  /** What the form started from, or last saved. */
  readonly before: T;
  readonly edited: T;
  /** What earlier tries have sent whose answer was lost, the newest first. Any of them may have arrived. */
  readonly sent?: readonly T[];
  /** For what is stored bit by bit: whether `now` is what such a try left when it broke off. */
  readonly hasBegun?: ((now: T, sent: T) => boolean) | undefined;
}

interface Saving<T, Answer> extends Merging<T> {
  /**
   * What the person did, done once more where that means more than its fields: a preset also takes away what somebody
   * has added since. It asks then. `before` is what the person's changes count from.
   */
  readonly again?: ((now: T, before: T) => T) | undefined;
  /**
   * Reads what is stored now, as `before` was read; nothing where somebody has deleted it. When it fails, nothing is
   * saved.
   */
  readonly read: () => Promise<T | null | undefined>;
  /**
   * For settings that nobody deletes: what a form starts from where none are stored yet. Where it started from others,
   * reading none is a failure.
   */
  readonly unset?: T | undefined;
  readonly write: (merged: T, now: T) => Promise<Answer>;
  /** Offered for a thing that somebody has deleted. Without it `write` is tried, and the server says that it is gone. */
  readonly saveAsNew?: ((edited: T) => Promise<Answer>) | undefined;
}

const agree = async (question: Question) => {
  if (!(await ksConfirm(question))) throw new SaveCalledOff();
};

/** For a thing that somebody has deleted since it was opened. */
export const agreeToNew = () =>
  agree({ title: S.svGoneTitle, message: S.svGoneBody, confirmLabel: S.svAsNew });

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
export const isStoredAs = (sent: unknown, now: unknown): boolean => {
  if (typeof sent === "string" && typeof now === "string")
    return sent.replaceAll(/\s/g, "") === now.replaceAll(/\s/g, "");
  if (Array.isArray(sent))
    return alike(sent, now, (entry, stored) => isStoredAs(told(entry, stored), told(stored, entry)));
  return sent === now || alike(bare(sent, now), bare(now, sent), isStoredAs);
};

/** For one that changes something: any other isn't told from what others do. */
export const hasArrived = <T>(before: T, sent: T, now: T) =>
  isStoredAs(mergeEdits(before, sent, now).value, now);

/** Lays a form's changes over what is stored now. Nobody else is behind what its own tries have brought about. */
export const mergeForm = <T>({ before, edited, sent = [], hasBegun, ...rules }: Merging<T>, now: T) => {
  // First: what such a try had yet to store would pass for deleted by others.
  const isBegun = sent.some((one) => hasBegun?.(now, one));
  const own = isBegun ? now : sent.find((one) => !sameJson(one, before) && hasArrived(before, one, now));
  const start = own ?? before;
  const merged = mergeEdits(start, edited, now, own ? { ...rules, slots: true, same: isStoredAs } : rules);
  return { ...merged, start };
};

/**
 * The way to save settings that others may have changed since the form was opened: only what the person changed is
 * laid over what is stored now. Where both changed the same, it asks.
 */
export const saveOver = async <T, Answer>(saving: Saving<T, Answer>) => {
  const { before, edited, again, read, unset, write, saveAsNew } = saving;
  const now = await read();
  if (now == null) {
    if (unset !== undefined && !sameJson(before, unset)) throw new Error("The stored settings didn't come");
    if (!saveAsNew) return write(edited, before);
    await agreeToNew();
    return saveAsNew(edited);
  }
  const merged = mergeForm(saving, now);
  const value = again ? again(now, merged.start) : merged.value;
  if (merged.clashes || !sameJson(value, merged.value))
    await agree({ title: S.svClashTitle, message: S.svClashBody, confirmLabel: S.wtSave });
  return write(value, now);
};
