import { whenDrawn } from "@/utils/whenDrawn";
import { giveFocus } from "./keepFocus";

/** A field that has the focus from the start keeps it, and so does whatever covers the page. */
const isTaken = () => document.activeElement?.matches("input, textarea, dialog, dialog *") ?? false;

/**
 * Gives the focus to what `find` finds: whoever listens hears what has opened, and whoever uses keys goes on from
 * there. Returns what ends the waiting for it.
 */
export const focusWhenThere = (find: () => HTMLElement | null | undefined): (() => void) =>
  whenDrawn(() => {
    if (isTaken()) return true;
    const element = find();
    // After the frame that shows it: people see the page sooner.
    if (element) requestAnimationFrame(() => setTimeout(() => isTaken() || giveFocus(element)));
    return Boolean(element);
  });
