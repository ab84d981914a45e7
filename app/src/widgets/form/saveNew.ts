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
  readonly answerFor?: ((added: JsonObject, draft: T) => Answer | Promise<Answer>) | undefined;
}

/** Tries whose answer was lost. */
export interface Tried<T> {
  readonly sent: T;
  /** What was sent before that. Any of them may have arrived. */
  readonly earlier?: readonly T[];
  readonly before?: unknown;
  /** One of them has, so that a no means only its correction. */
  readonly isThere?: boolean;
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
  const before = tried ? tried.before : now;
  const earlier = tried ? [tried.sent, ...(tried.earlier ?? [])] : [];
  const added = earlier.map((sent) => findAdded(sent, [before], [now])).find(Boolean);
  if (!added) {
    saving.onTry({ sent: draft, earlier, before });
    return create(draft);
  }
  if (earlier.some((sent) => !sameJson(sent, draft))) {
    if (correct) {
      saving.onTry({ sent: draft, earlier, before, isThere: true });
      return correct(added, draft);
    }
    saving.onFirstStands();
  }
  return answerFor ? answerFor(added, draft) : true;
};
