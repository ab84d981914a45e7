import type { JsonObject } from "@kestrin/client";
import { sameJson } from "@/utils/sameJson";
import { findAdded } from "./findAdded";

/** How something new is told from what was there. */
export interface Adding<T, Answer> {
  /** What it will be among. */
  readonly list: () => Promise<unknown>;
  /** Writes a correction over what an earlier try has added. */
  readonly correct?: ((added: JsonObject, draft: T) => Promise<Answer>) | undefined;
  /** For an opener that needs to know what was added. */
  readonly answerFor?: ((added: JsonObject) => Answer | Promise<Answer>) | undefined;
}

/** A try whose answer was lost. */
export interface Tried<T> {
  readonly sent: T;
  readonly before: unknown;
}

interface Saving<T, Answer> extends Adding<T, Answer> {
  readonly draft: T;
  readonly tried: Tried<T> | undefined;
  readonly onTry: (tried: Tried<T>) => void;
  readonly create: (draft: T) => Promise<Answer>;
  /** It is there as it was first sent, and can't be corrected from here. */
  readonly onFirstStands: () => void;
}

/** Adds something once, however often people have to press: an earlier try may have arrived though its answer was lost. */
export const saveNew = async <T extends object, Answer>(
  saving: Saving<T, Answer>,
): Promise<Answer | true> => {
  const { draft, tried, list, create, correct, answerFor } = saving;
  const now = await list();
  const added = tried && findAdded(tried.sent, [tried.before], [now]);
  if (!added) {
    saving.onTry({ sent: draft, before: tried?.before ?? now });
    return create(draft);
  }
  if (!sameJson(tried.sent, draft)) {
    if (correct) return correct(added, draft);
    saving.onFirstStands();
  }
  return answerFor ? answerFor(added) : true;
};
