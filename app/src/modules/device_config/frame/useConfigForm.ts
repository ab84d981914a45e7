import { useId, useRef, useState } from "react";
import { fieldsAreValid, showSnack } from "@/config/themes";
import type { Load } from "@/core/data/Load";
import { useLoad } from "@/core/data/useLoad";
import { S } from "@/generated/S";
import { mergeEdits } from "@/utils/mergeEdits";
import { sameJson } from "@/utils/sameJson";
import { useIsOpen } from "@/utils/useIsOpen";
import { isDeviceOffline } from "@/utils/services/device/callDevice";
import { SaveCalledOff } from "@/widgets/form/SaveCalledOff";
import { saveOver } from "@/widgets/form/saveOver";
import { useUnsavedGuard } from "@/widgets/form/useUnsavedGuard";
import type { ConfigRpc, Written } from "./ConfigRpc";
import { whyNotSaved } from "./configWording";
import { useConfigRpc } from "./useConfigDevice";

interface Options<Draft> {
  /** Which of a page's tables it is, where there are several. Another one is read anew, without edits unless they `resume`. */
  readonly of?: string | number;
  readonly read: (rpc: ConfigRpc) => Promise<Draft>;
  /** Lays edits over what was read: those that this table had when another one took its place. */
  readonly resume?: (before: Draft) => Draft;
  /** Such edits wait in a table that isn't shown, and would go with the page. */
  readonly othersUnsaved?: boolean;
  /** `before` is what was read, or last saved. Giving nothing counts as "saved". */
  readonly write: (rpc: ConfigRpc, draft: Draft, before: Draft) => Promise<Written | void>;
  /** Fields that change by themselves, such as a count. */
  readonly run?: readonly string[];
  /** What is one person's work or nobody's: the draft as it is, with whatever of `now` doesn't belong to that. */
  readonly whole?: (draft: Draft, now: Draft) => Draft;
  /** What the form holds after a save, where that differs: a secret that is sent once, a field that was left out. */
  readonly afterSave?: (draft: Draft, before: Draft) => Draft;
  /** Saved or kept. The page may leave at once, or read again. */
  readonly onSaved?: (written: Written) => void;
  /** In place of "Saved to the device." */
  readonly done?: string;
  /** In place of "The device did not accept the change." */
  readonly refused?: string;
}

export interface ConfigForm<Draft> {
  /** Its data is the draft; there is none unless the device's settings were read. */
  readonly load: Load<Draft>;
  /** What was read, or last saved. */
  readonly before: Draft | undefined;
  readonly change: (change: (draft: Draft) => Draft) => void;
  readonly unsaved: boolean;
  readonly saving: boolean;
  /** Why the last save failed. */
  readonly problem: string | undefined;
  readonly save: () => Promise<void>;
}

interface Edits<Draft> {
  /** The read that they began from. They never show over another one. */
  readonly reading: string;
  readonly draft: Draft;
  readonly before: Draft;
  readonly problem?: string | undefined;
}

/** Reads settings from the device, holds what people make of them, and saves that. One for each page. */
export function useConfigForm<Draft>(options: Options<Draft>): ConfigForm<Draft> {
  const { of, read, resume, othersUnsaved = false, whole, write, afterSave, onSaved } = options;
  const { done = S.dcSaved, refused } = options;
  const rpc = useConfigRpc();
  const [turn, setTurn] = useState({ of, count: 0 });
  if (turn.of !== of) setTurn({ of, count: turn.count + 1 });
  const reading = `${useId()} ${rpc.deviceId} ${of} ${turn.count}`;
  // Settings hold passwords: no copy, and nothing stays in memory once the page has gone.
  const { data, error } = useLoad({
    key: ["deviceConfig", reading],
    load: () => read(rpc),
    once: true,
  });

  const [edits, setEdits] = useState<Edits<Draft>>();
  const current = (held: Edits<Draft> | undefined): Edits<Draft> | undefined => {
    if (held?.reading === reading) return held;
    return data === undefined ? undefined : { reading, draft: resume?.(data) ?? data, before: data };
  };
  const update = (change: (now: Edits<Draft>) => Partial<Edits<Draft>>) =>
    setEdits((held) => {
      const now = current(held);
      return now && { ...now, ...change(now) };
    });
  const shown = current(edits);
  const unsaved = shown !== undefined && !sameJson(shown.draft, shown.before);
  const guard = useUnsavedGuard(unsaved || othersUnsaved);

  const [saving, setSaving] = useState(false);
  // Two taps can come before the view is drawn again.
  const running = useRef(false);
  const hideDone = useRef(() => {});
  const isOpen = useIsOpen();
  const save = async () => {
    if (!shown || running.current || !fieldsAreValid()) return;
    running.current = true;
    // It would cover what is said of this save.
    hideDone.current();
    setSaving(true);
    setEdits({ ...shown, problem: undefined });
    const settle = (change: (now: Edits<Draft>) => Partial<Edits<Draft>>) =>
      setEdits((now) => (now?.reading === reading ? { ...now, ...change(now) } : now));
    try {
      const {
        written,
        merged,
        now: stored,
      } = await saveOver({
        before: shown.before,
        edited: shown.draft,
        run: options.run,
        again: whole && unsaved ? (now) => whole(shown.draft, now) : undefined,
        slots: true,
        // Nobody changes a device that is away. What is meant for it can be kept.
        read: () =>
          read(rpc).catch((error) => (isDeviceOffline(error) ? shown.before : Promise.reject(error))),
        write: async (merged, now) => ({ written: (await write(rpc, merged, now)) ?? "saved", merged, now }),
      });
      const saved = afterSave ? afterSave(merged, stored) : merged;
      // What was typed meanwhile stays, and is unsaved.
      settle(({ draft }) => ({
        before: saved,
        draft: mergeEdits(shown.draft, draft, saved, { slots: true }).value,
      }));
      if (isOpen.current) {
        // That a change is kept has been said, and it isn't saved yet.
        if (written === "saved") hideDone.current = showSnack(done);
        if (onSaved) guard.release();
        onSaved?.(written);
      }
    } catch (failure) {
      if (!(failure instanceof SaveCalledOff)) settle(() => ({ problem: whyNotSaved(failure, refused) }));
    }
    running.current = false;
    setSaving(false);
  };

  return {
    load: {
      data: shown?.draft,
      error: shown ? undefined : error,
      lastKnown: undefined,
      reload: async () => setTurn((last) => ({ ...last, count: last.count + 1 })),
    },
    before: shown?.before,
    change: (change) => update(({ draft }) => ({ draft: change(draft) })),
    unsaved,
    saving,
    problem: shown?.problem,
    save,
  };
}
