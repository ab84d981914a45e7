import { useQueryClient } from "@tanstack/react-query";
import { useEffect, useRef } from "react";
import { useStore } from "zustand";
import { ksSnackDone, showOvDialog, showSnack, useBack } from "@/config/themes";
import { useServices } from "@/core/context/services";
import { S } from "@/generated/S";
import { dashboardsKey } from "@/modules/dashboard/dashboardPaging";
import { navigateTo } from "@/utils/appRouter";
import { pathTo } from "@/utils/paths";
import { serverNow } from "@/utils/serverTime";
import { perStay } from "@/utils/services/account/perStay";
import { isForbidden, isGone } from "@/utils/services/failure/failureOf";
import { SaveCalledOff } from "@/widgets/form/SaveCalledOff";
import { agreeToNew } from "@/widgets/form/saveOver";
import { useUnsavedGuard } from "@/widgets/page/openForms";
import { forgetDesign } from "../../design/useAppDesign";
import type { AppEditor } from "../state/AppEditor";
import { useDesignDraft } from "./useDesignDraft";
import { EditorApi, type Conflict, type SaveBase } from "./EditorApi";

/**
 * When the user's own saves were sent. The stored design may be one of these if its answer was lost, which is no
 * conflict.
 */
const ownSaves = perStay(() => new Set<number>());

/** Undefined when the question was dismissed. */
const askToKeepMine = ({ by }: Conflict) =>
  showOvDialog({
    title: S.edConflictTitle,
    message: by ? `${S.edConflictBy(by)} ${S.edConflictBody}` : S.edConflictBody,
    confirmText: S.edKeepMine,
    cancelText: S.edTakeTheirs,
  });

/** Returns the action of the Save button, and asks before people leave the page with unsaved changes. */
export const useSaving = (editor: AppEditor, onTakeTheirs: () => void): (() => void) => {
  const services = useServices();
  const queries = useQueryClient();
  const { dashboardId: id, configuration } = editor;
  const kept = useDesignDraft(editor);
  const leave = useBack() ?? (() => navigateTo(pathTo("/appView/:id", { id }), { replace: true }));
  const release = useUnsavedGuard(
    // A save under way completes without the page.
    useStore(editor.state, ({ isUnsaved, isSaving }) => isUnsaved && !isSaving),
    { title: S.edLeaveTitle, message: S.edLeaveBody, confirmLabel: S.edLeave },
    () => kept.drop(),
  );

  // The message says that the changes are still here, which ends with the page.
  const withdrawFailure = useRef<() => void>(undefined);
  const isOpen = useRef(false);
  useEffect(() => {
    isOpen.current = true;
    return () => {
      isOpen.current = false;
      withdrawFailure.current?.();
      editor.withdrawUndo();
    };
  }, [editor]);

  /** Makes every other view reload this dashboard. */
  const forgetStored = () => {
    void queries.invalidateQueries({ queryKey: dashboardsKey });
    return forgetDesign(services, queries, id);
  };

  const settle = async (conflict: Conflict) => {
    const keepsMine = await askToKeepMine(conflict);
    if (!isOpen.current || keepsMine === undefined) return;
    if (keepsMine) return saveOnto(conflict);
    void forgetStored();
    kept.drop();
    onTakeTheirs();
  };

  const saveOnto = async (base: SaveBase): Promise<void> => {
    if (editor.now.isSaving) return;
    const { stay } = services.client;
    // People who have left the page would think that it was saved. The next visit offers it.
    const fail = (why: string) => {
      if (!stay.aborted) withdrawFailure.current = showSnack(why, { duration: 8000 });
    };
    withdrawFailure.current?.();
    editor.withdrawUndo();
    editor.set({ isSaving: true });
    const now = serverNow();
    ownSaves(services).add(now);
    let newId: string | undefined;
    const whenGone = async (error: unknown) => {
      if (!isGone(error) || !isOpen.current) throw error;
      // Nothing is being saved until people have answered.
      editor.set({ isSaving: false });
      await agreeToNew();
      editor.set({ isSaving: true });
      newId = await EditorApi.saveAsNew(services, editor);
      return undefined;
    };
    let conflict;
    try {
      conflict = await EditorApi.save(services, editor, base, now).catch(whenGone);
    } catch (error) {
      editor.set({ isSaving: false });
      if (error instanceof SaveCalledOff) return undefined;
      return fail(isForbidden(error) ? S.edNotAllowed : S.edSaveFailed);
    }
    if (conflict) {
      editor.set({ isSaving: false });
      if (ownSaves(services).has(conflict.version)) return saveOnto(conflict);
      return isOpen.current ? settle(conflict) : fail(S.edSaveFailed);
    }
    kept.drop();
    await forgetStored();
    if (!isOpen.current) return;
    ksSnackDone(S.edSaved);
    release();
    if (newId === undefined) leave();
    else navigateTo(pathTo("/appView/:id", { id: newId }), { replace: true });
  };

  return () => void saveOnto({ configuration, version: editor.now.version });
};
