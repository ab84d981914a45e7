import { useEffect } from "react";
import type { AppEditor } from "../state/AppEditor";

/** Ctrl+Z and Ctrl+Shift+Z. Under a sheet they belong to its fields. */
export const useUndoKeys = (editor: AppEditor): void =>
  useEffect(() => {
    const onKey = (event: KeyboardEvent) => {
      // On a keyboard without Latin letters, the key's place counts.
      const isZ = /^[a-z]$/i.test(event.key) ? event.key.toLowerCase() === "z" : event.code === "KeyZ";
      if (!isZ || !(event.ctrlKey || event.metaKey) || event.altKey) return;
      if (document.querySelector("dialog[open]")) return;
      event.preventDefault();
      if (event.shiftKey) editor.redo();
      else editor.undo();
    };
    window.addEventListener("keydown", onKey);
    return () => window.removeEventListener("keydown", onKey);
  }, [editor]);
