import { hashKey } from "@tanstack/react-query";
import { useState } from "react";
import type { Load } from "@/core/data/Load";
import { useAction, type ActionOptions } from "@/core/data/useAction";
import { useLoad } from "@/core/data/useLoad";
import { mergeEdits } from "@/utils/mergeEdits";
import { sameJson } from "@/utils/sameJson";
import { saveOver } from "./saveOver";

interface Options<T> extends Pick<ActionOptions<void, T>, "done" | "failed" | "reloads"> {
  readonly key: readonly unknown[];
  /** Gives nothing where nothing is stored. */
  readonly read: () => Promise<T | undefined>;
  /** What the form starts from then, for settings that nobody deletes. */
  readonly unset?: T;
  readonly write: (merged: T) => Promise<unknown>;
}

interface Edits<T> {
  /** Of another thing they never show. */
  readonly of: string;
  readonly before: T;
  readonly draft: T;
}

export interface StoredForm<T> {
  /** Its data is the draft; there is none unless the settings were read. */
  readonly load: Load<T>;
  readonly change: (change: (draft: T) => T) => void;
  readonly unsaved: boolean;
  readonly isSaving: boolean;
  readonly save: () => Promise<boolean>;
}

/** A page's form over settings that others may change, too. It stays open after a save. */
export const useStoredForm = <T>({ key, read, unset, write, ...told }: Options<T>): StoredForm<T> => {
  const load = (): Promise<T> =>
    read().then((found = unset) => {
      if (found === undefined) throw new Error("Nothing is stored");
      return found;
    });
  const stored = useLoad({ key, load, once: true });
  const [held, setEdits] = useState<Edits<T>>();
  const of = hashKey(key);
  const current = (edits: Edits<T> | undefined): Edits<T> | undefined => {
    if (edits?.of === of) return edits;
    return stored.data === undefined ? undefined : { of, before: stored.data, draft: stored.data };
  };
  const shown = current(held);

  const saving = useAction({
    ...told,
    async run() {
      if (!shown) throw new Error("Nothing was read");
      const { before, draft } = shown;
      const saved = await saveOver({
        before,
        edited: draft,
        read,
        unset,
        write: (merged) => write(merged).then(() => merged),
      });
      stored.showAtOnce(() => saved).keep();
      // What was typed meanwhile stays, and is unsaved.
      setEdits((now) =>
        now && now.of === of && now.draft !== draft
          ? { of, before: saved, draft: mergeEdits(draft, now.draft, saved).value }
          : undefined,
      );
      return saved;
    },
  });

  return {
    load: { ...stored, data: shown?.draft },
    change: (change) =>
      setEdits((edits) => {
        const now = current(edits);
        return now && { ...now, draft: change(now.draft) };
      }),
    unsaved: shown !== undefined && !sameJson(shown.before, shown.draft),
    isSaving: saving.isBusy(),
    save: saving.run,
  };
};
