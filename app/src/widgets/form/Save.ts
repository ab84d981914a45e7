import type { Services } from "@/core/context/services";
import type { Merge } from "@/utils/mergeEdits";

/** What was sent and may have arrived though its answer was lost, the newest first. */
export interface Tried<T> {
  readonly sent: readonly T[];
  /** When the first of them left, by the server's clock. */
  readonly since: number;
  /** The ids of what the list held before. Null where only times can tell. */
  readonly older?: readonly string[] | null | undefined;
  /** From an earlier visit of the page. A different text then means something new, not a correction. */
  readonly isOld?: boolean;
}

/** The ids that a list holds. Null where they will hardly come, undefined where a second try may help. Never fails. */
export type Look = () => Promise<readonly string[] | null | undefined>;

export interface Trying<T> {
  /** What `look` gave, where people have had a form before them. */
  readonly listed?: ReturnType<Look> | undefined;
  readonly tried: Tried<T> | undefined;
  readonly onTry: (tried: Tried<T> | undefined) => void;
}

/** What a form passes to its `Save`. */
export interface Saving<T> extends Trying<T> {
  /** The state that the person's changes are compared with. */
  readonly before: T;
  /** What the form starts from where nothing is stored yet. */
  readonly blank: T | undefined;
  readonly merge: Merge<T>;
}

/** How a form is saved. `saveOver` makes one for what is stored already, `saveNew` for what is added. */
export interface Save<T, Answer, Needs = Services, Form = Saving<T>> {
  (draft: T, needs: Needs, form: Form): Promise<Answer>;
  /** Reads the list to which something is added, so that the save needn't wait for it. */
  readonly look?: Look | undefined;
}
