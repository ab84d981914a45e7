import { ksConfirm } from "@/config/themes";
import { S } from "@/generated/S";
import { mergeEdits } from "@/utils/mergeEdits";

/** People would rather not save, and know why: the form stays as it is, without a problem. */
export class SaveCalledOff extends Error {
  override name = "SaveCalledOff";
}

interface Saving<T, Answer> {
  /** What the form started from, or last saved. */
  readonly before: T;
  readonly edited: T;
  /** Reads what is stored now, as `before` was read. When it fails, nothing is saved. */
  readonly read: () => Promise<T>;
  /** Fields that change by themselves, such as a count. */
  readonly run?: readonly string[] | undefined;
  readonly write: (merged: T, now: T) => Promise<Answer>;
}

/**
 * The way to save settings that others may have changed since the form was opened: only what the person changed is
 * laid over what is stored now. Where both changed the same, it asks.
 */
export const saveOver = async <T, Answer>({ before, edited, read, run, write }: Saving<T, Answer>) => {
  const now = await read();
  const { value, clashes } = mergeEdits(before, edited, now, run);
  const question = { title: S.svClashTitle, message: S.svClashBody, confirmLabel: S.wtSave };
  if (clashes && !(await ksConfirm(question))) throw new SaveCalledOff();
  return write(value, now);
};
