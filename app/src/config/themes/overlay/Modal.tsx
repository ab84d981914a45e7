import { useEffect, useEffectEvent, useLayoutEffect, useRef, useState } from "react";
import type { ComponentProps, KeyboardEvent as ReactKeyboardEvent, MouseEvent, SyntheticEvent } from "react";
import { backStack } from "@/utils/backStack";
import { focusHasMoved } from "../focus/keepFocus";
import { toggles } from "../taps/controls";
import styles from "./Modal.module.css";
import { motionEnd } from "./motionEnd";
import { overlayStore } from "./overlayStore";

export type ModalState = {
  open: boolean;
  /** Called at Escape, the back key or a tap outside. Without it only the content can close the layer. */
  onClose?: (() => void) | undefined;
  /** The closing motion has ended and the layer is gone. */
  onClosed?: (() => void) | undefined;
  /** A browser then asks before it reloads or closes its tab. */
  unsaved?: boolean;
};

/**
 * The `<dialog>` under every sheet, dialog and menu: the engine keeps the focus in and gives it back. The content
 * exists only while it shows.
 */
export function Modal({
  open,
  onClose,
  onClosed,
  unsaved,
  className,
  children,
  ...rest
}: ModalState & Omit<ComponentProps<"dialog">, keyof ModalState>) {
  const dialog = useRef<HTMLDialogElement>(null);
  /** False also while a lock covers an open one. */
  const isShown = useRef(false);
  const [present, setPresent] = useState(open);
  if (open && !present) setPresent(true);
  const askToClose = useEffectEvent(() => onClose?.());
  const tellClosed = useEffectEvent(() => onClosed?.());
  const hold = useEffectEvent((event: Event) => {
    if (unsaved) event.preventDefault();
  });

  useLayoutEffect(() => {
    const element = dialog.current;
    if (!open || !element) return undefined;
    const { scrollX: left, scrollY: top } = window;
    element.showModal();
    // The engine takes a layer beside its anchor for a part of the page, and scrolls there.
    window.scrollTo({ left, top, behavior: "instant" });
    isShown.current = true;
    // The last one, because the content's choice comes after that of its frame. Without scrolling, because people read
    // from the top.
    const first = [...element.querySelectorAll<HTMLElement>("[data-autofocus]")].at(-1);
    first?.focus({ preventScroll: true });
    focusHasMoved();
    overlayStore.setState(({ modals }) => ({ modals: [...modals, element] }));
    const stopBack = backStack.onBack(() => askToClose());
    // The engine closes several dialogs at one Escape when they opened without a touch or key between them.
    const onKey = (event: KeyboardEvent) => {
      if (event.key !== "Escape" || event.defaultPrevented) return;
      if (overlayStore.getState().modals.at(-1) !== element) return;
      event.preventDefault();
      askToClose();
    };
    document.addEventListener("keydown", onKey);
    const onLeave = (event: Event) => hold(event);
    window.addEventListener("beforeunload", onLeave);
    return () => {
      window.removeEventListener("beforeunload", onLeave);
      document.removeEventListener("keydown", onKey);
      stopBack();
      overlayStore.setState(({ modals }) => ({ modals: modals.filter((other) => other !== element) }));
      isShown.current = false;
      // Here and not when the element is removed: only closing gives the focus back.
      element.close();
      // A second press on the button that has opened the layer opens it again, for the next thing. On these it would
      // undo the first.
      if (document.activeElement?.matches(toggles)) focusHasMoved();
    };
  }, [open]);

  useEffect(() => {
    if (open || !present || !dialog.current) return undefined;
    let current = true;
    const leave = async (element: Element) => {
      await motionEnd(element);
      if (!current) return;
      setPresent(false);
      tellClosed();
    };
    void leave(dialog.current);
    return () => {
      current = false;
    };
  }, [open, present]);

  if (!present) return null;

  // A file picker inside the dialog sends events of the same names.
  const onCancel = (event: SyntheticEvent) => {
    if (event.target !== event.currentTarget) return;
    event.preventDefault();
    onClose?.();
  };
  const onEngineClose = (event: SyntheticEvent<HTMLDialogElement>) => {
    const dialog = event.currentTarget;
    if (event.target !== dialog || !isShown.current || dialog.open) return;
    if (onClose) onClose();
    // Pressed often enough, a browser's own back key closes what must stay.
    else dialog.showModal();
  };
  // Events in the layer must not reach the card that it was opened from.
  const keepIn = (event: SyntheticEvent) => event.stopPropagation();
  // By itself the engine closes a layer at the second Escape, even while it still asks for confirmation.
  const onKeyDown = (event: ReactKeyboardEvent) => {
    event.stopPropagation();
    if (event.key !== "Escape" || event.defaultPrevented) return;
    event.preventDefault();
    onClose?.();
  };
  const onClick = (event: MouseEvent) => {
    event.stopPropagation();
    if (event.target === event.currentTarget) onClose?.();
  };

  return (
    // oxlint-disable-next-line jsx-a11y/no-noninteractive-element-interactions -- A tap on its backdrop is one on the dialog.
    <dialog
      {...rest}
      ref={dialog}
      className={`${styles.modal} ${className}`}
      data-unsaved={unsaved || undefined}
      // While it fades out, nothing in it is read out or gets the focus.
      inert={!open}
      aria-hidden={!open || undefined}
      onCancel={onCancel}
      onClose={onEngineClose}
      onClick={onClick}
      onPointerDown={keepIn}
      onKeyDown={onKeyDown}
    >
      {children}
    </dialog>
  );
}
