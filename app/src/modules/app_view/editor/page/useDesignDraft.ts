/*
 * Ties an editor to a `StoredDraft` keyed by its dashboard id. When the page opens, the effect
 * reads what was kept and may ask whether to resume it. Meanwhile a subscription to the editor's
 * state keeps each new title or design there, or drops the draft once nothing is unsaved. The
 * caller gets the draft back, so that it can drop it too.
 */
import { isObject } from "@kestrin/client";
import { useEffect, useState } from "react";
import { showOvDialog } from "@/config/themes";
import { useServices } from "@/core/context/services";
import { S } from "@/generated/S";
import * as read from "@/utils/read";
import { sameJson } from "@/utils/sameJson";
import { StoredDraft } from "@/utils/services/storage/StoredDraft";
import type { AppEditor } from "../state/AppEditor";

/**
 * Offers to restore what the last visit couldn't save, and stores the changes of this one until they are saved or
 * discarded.
 */
export const useDesignDraft = (editor: AppEditor): StoredDraft => {
  const { unfinished } = useServices();
  const [kept] = useState(() => new StoredDraft(unfinished, `dashboard_${editor.dashboardId}`));

  useEffect(() => {
    let isOpen = true;
    const offer = async () => {
      const { design, version, ...left } = read.object(await kept.left());
      const { now } = editor;
      const title = read.text(left["title"]) ?? now.title;
      if (!isObject(design)) return;
      // Reading takes time: by now the page may be closed, or there may be new changes that
      // resuming would overwrite.
      if (!isOpen || now.isUnsaved) return;
      // The last save had succeeded, but its answer was lost.
      if (sameJson([title, design], [now.title, now.design])) return kept.drop();
      const answer = await showOvDialog({
        title: S.unsavedChanges,
        message: S.edResume,
        confirmText: S.edRestore,
        cancelText: S.cpDiscard,
      });
      if (!isOpen) return;
      // Only a plain refusal drops the draft. A dismissed question counts as a yes, so that
      // nothing is lost by it.
      if (answer === false) kept.drop();
      else editor.resume(title, design, read.whole(version) ?? 0);
    };
    void offer();
    const stopListening = editor.state.subscribe((now, before) => {
      const { title, design, version, isUnsaved } = now;
      if (title === before.title && design === before.design) return;
      if (isUnsaved) kept.keep({ title: editor.newTitle, design, version });
      else kept.drop();
    });
    return () => {
      isOpen = false;
      stopListening();
      kept.close();
    };
  }, [editor, kept]);
  return kept;
};
