import { useEffect } from "react";
import type { AppEditor } from "../state/AppEditor";

/** Ctrl+Z and Ctrl+Shift+Z. While a sheet is open they belong to its fields. */
export const useUndoKeys = (editor: AppEditor): void =>
  useEffect(() => {
    const onKey = (event: KeyboardEvent) => {
      // On a keyboard without Latin letters, the position of the key counts.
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
