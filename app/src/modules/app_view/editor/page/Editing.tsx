/*
 * Lays out the open editor: a bar with undo, redo and save above the rows, the canvas and the
 * toolbar. All of them work on the one `AppEditor` passed in, and the frame follows its store
 * through a small selection. While a save runs, undo and redo are disabled and the main area is
 * inert, so the design can't be changed from there in the meantime.
 */
import { useStore } from "zustand";
import { useShallow } from "zustand/react/shallow";
import RedoIcon from "~icons/material-symbols/redo-rounded";
import UndoIcon from "~icons/material-symbols/undo-rounded";
import { KsAppBar, KsButton, KsIconButton } from "@/config/themes";
import { S } from "@/generated/S";
import { CanvasArea } from "../canvas/CanvasArea";
import { idOf } from "../model/draft";
import type { AppEditor, EditorNow } from "../state/AppEditor";
import { Toolbar } from "../toolbar/Toolbar";
import styles from "./Editing.module.css";
import { Hint, LayoutRow, ZoneRow } from "./rows";
import { useSaving } from "./useSaving";
import { useUndoKeys } from "./useUndoKeys";

/**
 * Reduces the steps to booleans, so that a further step of the history doesn't count as a change.
 * The object is new on every call, which is why it has to be compared member by member.
 */
const frameOf = ({ title, zone, layout, undoSteps, redoSteps, isUnsaved, isSaving }: EditorNow) => ({
  title,
  layout,
  isUnsaved,
  isSaving,
  zoneId: idOf(zone),
  canUndo: undoSteps.length > 0,
  canRedo: redoSteps.length > 0,
});

/**
 * `onTakeTheirs` makes the page drop this editor and load the dashboard again. The canvas is keyed
 * by layout and zone, so a switch of either mounts a new one and discards its local state.
 */
export const Editing = ({ editor, onTakeTheirs }: { editor: AppEditor; onTakeTheirs: () => void }) => {
  // Selects only what the frame shows, so that typing in a sheet doesn't render all of it again.
  const { title, zoneId, layout, canUndo, canRedo, isUnsaved, isSaving } = useStore(
    editor.state,
    useShallow(frameOf),
  );
  const save = useSaving(editor, onTakeTheirs);
  useUndoKeys(editor);
  return (
    <div className={styles.page}>
      <KsAppBar
        title={S.edTitle}
        subtitle={title}
        actions={
          <div className={styles.actions}>
            <KsIconButton
              icon={UndoIcon}
              label={S.edUndo}
              disabled={isSaving || !canUndo}
              onClick={() => editor.undo()}
            />
            <KsIconButton
              icon={RedoIcon}
              label={S.edRedo}
              disabled={isSaving || !canRedo}
              onClick={() => editor.redo()}
            />
            <KsButton
              look="text"
              className={styles.save}
              disabled={!isUnsaved}
              busy={isSaving}
              onClick={save}
            >
              {S.edSave}
            </KsButton>
          </div>
        }
      />
      <main className={styles.main} inert={isSaving}>
        <div className={styles.rows}>
          <LayoutRow editor={editor} />
          <ZoneRow editor={editor} />
          <Hint editor={editor} />
        </div>
        <CanvasArea key={`${layout} ${zoneId}`} editor={editor} />
        <Toolbar editor={editor} />
      </main>
    </div>
  );
};
