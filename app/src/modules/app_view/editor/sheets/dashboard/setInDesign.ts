/*
 * Writes single settings into the working design through `changeDesign`, either at its top level
 * or inside `theme`.
 */
import { objectIn } from "../../model/draft";
import type { AppEditor } from "../../state/AppEditor";

/** Undefined removes the key. */
export const setInDesign = (editor: AppEditor, key: string, value: unknown): void =>
  editor.changeDesign((design) => void (design[key] = value));

export const setInTheme = (editor: AppEditor, key: string, value: string | undefined): void =>
  editor.changeDesign((design) => {
    const theme = Object.assign(objectIn(design, "theme"), { [key]: value });
    // A theme left with only undefined members is removed as a whole.
    if (Object.values(theme).every((member) => member === undefined)) design["theme"] = undefined;
  });
