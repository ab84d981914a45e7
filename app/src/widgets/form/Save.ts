import type { Services } from "@/core/context/services";
import type { Merge } from "@/utils/mergeEdits";
import type { Trying } from "./saveNew";

/** What a form passes to its `Save`. */
export interface Saving<T> extends Trying<T> {
  /** The state that the person's changes are compared with. */
  readonly before: T;
  /** What the form starts from where nothing is stored yet. */
  readonly blank: T | undefined;
  readonly merge: Merge<T>;
}

/** How a form is saved. `saveOver` makes one for what is stored already, `saveNew` for what is added. */
export type Save<T, Answer> = (draft: T, services: Services, form: Saving<T>) => Promise<Answer>;
