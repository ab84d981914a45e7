import { whenDrawn } from "@/utils/whenDrawn";
import { giveFocus } from "./keepFocus";

/** A field that has the focus from the start keeps it, and so does whatever covers the page. */
const isTaken = () => document.activeElement?.matches("input, textarea, dialog, dialog *") ?? false;

/**
 * Gives the focus to the element that `find` returns, so that a screen reader announces what has opened, and a keyboard
 * continues there. The returned function stops the waiting.
 */
export const focusWhenThere = (find: () => HTMLElement | null | undefined): (() => void) =>
  whenDrawn(() => {
    if (isTaken()) return true;
    const element = find();
    // After the frame that shows it: people see the page sooner.
    if (element) requestAnimationFrame(() => setTimeout(() => isTaken() || giveFocus(element)));
    return Boolean(element);
  });
