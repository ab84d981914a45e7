import { giveFocus } from "./keepFocus";

const longestWait = 5000;

/** A field that has the focus from the start keeps it, and so does whatever covers the page. */
const isTaken = () => document.activeElement?.matches("input, textarea, dialog, dialog *") ?? false;

/**
 * Gives the focus to what `find` finds: whoever listens hears what has opened, and whoever uses keys goes on from
 * there. What comes late is waited for, until people do something else. Returns what ends the waiting.
 */
export const focusWhenThere = (find: () => HTMLElement | null | undefined): (() => void) => {
  const ended = new AbortController();
  const { signal } = ended;
  const end = () => ended.abort();
  const look = () => {
    const element = find();
    if (!element && !isTaken()) return;
    end();
    if (element && !isTaken()) giveFocus(element);
  };
  look();
  if (signal.aborted) return end;
  const changes = new MutationObserver(look);
  changes.observe(document.body, { childList: true, subtree: true });
  const timer = setTimeout(end, longestWait);
  for (const sign of ["pointerdown", "keydown"])
    addEventListener(sign, end, { signal, capture: true, passive: true });
  signal.addEventListener("abort", () => {
    changes.disconnect();
    clearTimeout(timer);
  });
  return end;
};
