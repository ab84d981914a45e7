import { overlayStore } from "@/config/themes/overlay/overlayStore";

/**
 * Shows a dialog above all others, also above those that open later. Returns a function that hides it. It is a popover,
 * because a modal dialog makes the page inert, and recomputing the styles of a hundred tiles stutters. Only while a
 * modal dialog is open it is modal too, because a popover would get no touches beside it.
 */
export const keepOnTop = (dialog: HTMLDialogElement) => {
  const focused = document.activeElement;
  let isWanted = true;
  const hide = () => (dialog.open ? dialog.close() : dialog.togglePopover(false));
  const show = () => {
    if (!isWanted) return;
    hide();
    if (document.querySelector("dialog:modal")) dialog.showModal();
    else dialog.showPopover();
  };
  show();
  // The newest dialog lies on top. The app lock moves above each new one, so this has to run after it.
  const stop = overlayStore.subscribe((now, before) => now.modals !== before.modals && queueMicrotask(show));
  return () => {
    isWanted = false;
    stop();
    hide();
    if (focused instanceof HTMLElement) focused.focus({ preventScroll: true });
  };
};
