/*
 * Wraps a control and listens to the pointer, focus and key events that bubble up from it, so the
 * control needs no code of its own. Showing always goes through one timer, and hiding cancels it.
 */
import { useId, useRef, type ReactNode } from "react";
import styles from "./KsTooltip.module.css";

interface Props {
  text: string;
  /** The control that the text explains. */
  children: ReactNode;
}

/** Shows a short text beside a control: at once on keyboard focus, after a moment under a mouse or a resting finger. */
export function KsTooltip({ text, children }: Props) {
  const id = useId();
  const anchor = `--tip${id}`;
  const bubble = useRef<HTMLSpanElement>(null);
  // Zero matches no timer, so clearing it before the first use does nothing.
  const timer = useRef(0);

  const show = (wait: number) => {
    clearTimeout(timer.current);
    timer.current = window.setTimeout(() => bubble.current?.showPopover(), wait);
  };
  // Without clearing the timer, a bubble still waiting would open after the pointer has left.
  const hide = () => {
    clearTimeout(timer.current);
    bubble.current?.hidePopover();
  };

  return (
    <span
      role="presentation"
      className={styles.anchor}
      style={{ anchorName: anchor }}
      onPointerEnter={(event) => event.pointerType === "mouse" && show(500)}
      onPointerDown={(event) => (event.pointerType === "mouse" ? hide() : show(500))}
      onPointerUp={hide}
      onPointerLeave={hide}
      onPointerCancel={hide}
      onFocus={({ target }) => {
        // The control itself must carry the description, and the focused element is the one read
        // out.
        target.setAttribute("aria-describedby", id);
        if (target.matches(":focus-visible")) show(0);
      }}
      onBlur={hide}
      onKeyDown={(event) => event.key === "Escape" && hide()}
    >
      {children}
      <span
        ref={bubble}
        id={id}
        className={styles.bubble}
        popover="manual"
        role="tooltip"
        style={{ positionAnchor: anchor }}
      >
        {text}
      </span>
    </span>
  );
}
