import { ksConfirm, type Question } from "@/config/themes";
import { S } from "@/generated/S";
import { mergeEdits, type Rules } from "@/utils/mergeEdits";
import { sameJson } from "@/utils/sameJson";
import { SaveCalledOff } from "./SaveCalledOff";

interface Saving<T, Answer> extends Rules {
  /** What the form started from, or last saved. */
  readonly before: T;
  readonly edited: T;
  /** What an earlier try has sent whose answer was lost. */
  readonly sent?: T | undefined;
  /**
   * What the person did, done once more where that means more than its fields: a preset also takes away what somebody
   * has added since. It asks then. `before` is what the person's changes count from.
   */
  readonly again?: ((now: T, before: T) => T) | undefined;
  /** For what is stored bit by bit: whether `now` is what such a try left when it broke off. */
  readonly hasBegun?: ((now: T, sent: T) => boolean) | undefined;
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

/** An entry may have got its id only there, and a text or a phone number may have lost its blanks. */
const asStored = (value: unknown): unknown => {
  const bare = (name: string, held: unknown) =>
    name === "id" ? undefined : typeof held === "string" ? held.replaceAll(/\s/g, "") : held;
  return JSON.parse(JSON.stringify(value, bare) ?? "null");
};

export const hasArrived = <T>(before: T, sent: T, now: T) =>
  !sameJson(before, now) && sameJson(asStored(mergeEdits(before, sent, now).value), asStored(now));

/**
 * The way to save settings that others may have changed since the form was opened: only what the person changed is
 * laid over what is stored now. Where both changed the same, it asks.
 */
export const saveOver = async <T, Answer>(saving: Saving<T, Answer>) => {
  const { before, edited, sent, hasBegun, again, read, unset, write, saveAsNew } = saving;
  const now = await read();
  if (now == null) {
    if (unset !== undefined && !sameJson(before, unset)) throw new Error("The stored settings didn't come");
    if (!saveAsNew) return write(edited, before);
    await agree({ title: S.svGoneTitle, message: S.svGoneBody, confirmLabel: S.svAsNew });
    return saveAsNew(edited);
  }
  // Nobody else is behind what one's own try has brought about.
  const isOwn = sent !== undefined && hasArrived(before, sent, now);
  const start = isOwn ? sent : sent && hasBegun?.(now, sent) ? now : before;
  const merged = mergeEdits(start, edited, now, isOwn ? { ...saving, slots: true } : saving);
  const value = again ? again(now, start) : merged.value;
  if (merged.clashes || !sameJson(value, merged.value))
    await agree({ title: S.svClashTitle, message: S.svClashBody, confirmLabel: S.wtSave });
  return write(value, now);
};
