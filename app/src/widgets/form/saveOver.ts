import { ksConfirm, type Question } from "@/config/themes";
import type { Services } from "@/core/context/services";
import { S } from "@/generated/S";
import { sameJson } from "@/utils/sameJson";
import { SaveCalledOff } from "./SaveCalledOff";
import { isStoredAs } from "./isStoredAs";
import type { Save } from "./Save";

export const agree = async (question: Question) => {
  if (!(await ksConfirm(question))) throw new SaveCalledOff();
};

/** For a thing that somebody has deleted since it was opened. */
export const agreeToNew = () =>
  agree({ title: S.svGoneTitle, message: S.svGoneBody, confirmLabel: S.svAsNew });

/** For what somebody else has changed since, too. */
const agreeToReplace = () => agree({ title: S.svClashTitle, message: S.svClashBody, confirmLabel: S.wtSave });

interface Stored<T, Answer> {
  readonly read: (services: Services) => Promise<T | null | undefined>;
  /** `now` is what was stored a moment ago. */
  readonly write: (merged: T, services: Services, now: T) => Promise<Answer>;
  /** Offered for a thing that somebody has deleted. Without it `write` is tried, and the server says that it is gone. */
  readonly saveAsNew?: Save<T, Answer>;
}

/**
 * For a form over settings that others may have changed since it was opened: only what the person changed is laid over
 * what is stored now. Where both changed the same, it asks.
 */
export const saveOver = <T, Answer>({ read, write, saveAsNew }: Stored<T, Answer>) => {
  const save: Save<T, Answer> = async (draft, services, form) => {
    const { before, blank } = form;
    const now = await read(services);
    if (now == null) {
      // Nobody deletes settings that start from a `blank`: the answer is faulty.
      if (blank !== undefined && !sameJson(before, blank)) throw new Error("The stored settings didn't come");
      if (!saveAsNew) return write(draft, services, before);
      await agreeToNew();
      return saveAsNew(draft, services, form);
    }
    const { value, clashes } = form.merge(before, draft, now);
    if (clashes && !isStoredAs(value, now)) await agreeToReplace();
    return write(value, services, now);
  };
  return { read, save };
};
