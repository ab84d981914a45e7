import type { Services } from "@/core/context/services";
import { isRefused } from "@/utils/services/failure/failureOf";
import type { Merge } from "./mergeForm";

/** Tries whose answer was lost. */
export interface Tried<T> {
  readonly sent: T;
  /** What was sent before that. Any of them may have arrived. */
  readonly earlier?: readonly T[];
  /** When the first of them left, by the server's clock. */
  readonly since?: number;
  /** On an earlier visit of the page. Whoever writes something else now means another thing. */
  readonly isOld?: boolean;
}

/** The newest first. */
export const sentBy = <T>(tried: Tried<T> | undefined): readonly T[] =>
  tried ? [tried.sent, ...(tried.earlier ?? [])] : [];

export interface Trying<T> {
  readonly tried: Tried<T> | undefined;
  readonly onTry: (tried: Tried<T> | undefined) => void;
}

/** What a form tells whoever saves its draft. */
export interface Saving<T> extends Trying<T> {
  /** What the person's changes count from. */
  readonly before: T;
  /** What the form starts from where nothing is stored yet. */
  readonly blank: T | undefined;
  readonly merge: Merge<T>;
}

/** How a form is saved. `saveOver` makes one for what is stored already, `saveNew` for what is added. */
export type Save<T, Answer> = (draft: T, services: Services, form: Saving<T>) => Promise<Answer>;

/** Sends a draft that is to be known again if its answer gets lost. */
export const sendTry = async <T, Answer>(
  { tried, onTry }: Trying<T>,
  next: Tried<T>,
  send: () => Promise<Answer>,
): Promise<Answer> => {
  // Before the answer: the phone may end the app until then.
  onTry(next);
  try {
    return await send();
  } catch (error) {
    // After a clear no there is only what came before it to look for.
    if (isRefused(error)) onTry(tried);
    throw error;
  }
};
