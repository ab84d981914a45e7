import { saveNew } from "./saveNew";
import { saveOver } from "./saveOver";

interface Entry<T, Listed, Answer> {
  /** None for a new one. */
  readonly id: string | undefined;
  readonly list: () => Promise<readonly Listed[]>;
  readonly draftOf: (listed: Listed) => T;
  /** Without an id it adds one. */
  readonly save: (id: string | undefined, draft: T) => Promise<Answer>;
}

/**
 * For a form over one entry of a list. A new one is added only once, and corrected if an earlier attempt has arrived;
 * one that somebody has deleted meanwhile can be saved as new.
 */
export const entryOf = <T extends object, Listed extends Record<"id" | "name", string>, Answer>({
  id,
  list,
  draftOf,
  save,
}: Entry<T, Listed, Answer>) => {
  const add = saveNew((draft: T) => save(undefined, draft), {
    // The server may store all else in another form than people type it.
    list: async () => (await list()).map(({ id, name }) => ({ id, name })),
    correct: ({ id }, draft) => save(String(id), draft),
  });
  if (id === undefined) return { save: add };
  return saveOver({
    read: async () => (await list()).filter((one) => one.id === id).map(draftOf)[0],
    write: (draft: T) => save(id, draft),
    saveAsNew: add,
  });
};
