import { overlayStore } from "@/config/themes/overlay/overlayStore";

/**
 * Shows a dialog above everything, also above those that open later. Returns how to take it away.
 *
 * A modal dialog makes the page inert, for which the engine works out every style anew: with a hundred tiles that
 * is a stutter. So this one is a popover, unless a modal one is open, beside which a popover would get no touch.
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
  // The newest dialog lies on top. The app lock rises over each new one, so this has to come after it.
  const stop = overlayStore.subscribe((now, before) => now.modals !== before.modals && queueMicrotask(show));
  return () => {
    isWanted = false;
    stop();
    hide();
    if (focused instanceof HTMLElement) focused.focus({ preventScroll: true });
  };
};
