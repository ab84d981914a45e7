import {
  useEffect,
  useRef,
  type MouseEvent,
  type PointerEvent as ReactPointerEvent,
  type RefObject,
} from "react";
import type { Drag, Point } from "./CanvasDrag";

/** What a finger has come down on. */
export interface Grip {
  /** Moving is enough. Otherwise that scrolls the page, and only a long press takes hold. */
  readonly isAtHand: boolean;
  readonly byLongPress: boolean;
  readonly start: (from: Point) => Drag;
}

/** Less than a finger travels before the page scrolls. */
const grabDistance = 6;
/** What a finger may wander during a long press. */
const slack = 10;
const holdTime = 400;

const pointOf = ({ clientX: x, clientY: y }: { clientX: number; clientY: number }): Point => ({ x, y });

/** Turns one pointer at a time into a drag. The click that ends a drag is no tap. */
export const useGrab = (
  area: RefObject<HTMLElement | null>,
  gripOf: (target: Element) => Grip | undefined,
) => {
  const press = useRef<{ drag?: Drag | undefined; hasDragged?: boolean; release?: (() => void) | undefined }>(
    {},
  ).current;

  useEffect(() => {
    const element = area.current;
    // Whether a finger may scroll is settled when it comes down, unless a listener that was there by then objects.
    const holdStill = (event: TouchEvent) => press.drag && event.cancelable && event.preventDefault();
    element?.addEventListener("touchmove", holdStill, { passive: false });
    return () => {
      element?.removeEventListener("touchmove", holdStill);
      press.release?.();
    };
  }, [area, press]);

  const onPointerDown = (down: ReactPointerEvent) => {
    if (!down.isPrimary || down.button !== 0) return;
    press.release?.();
    press.hasDragged = false;
    const grip = down.target instanceof Element ? gripOf(down.target) : undefined;
    if (!grip) return;
    const from = pointOf(down);
    const listening = new AbortController();
    const listen = (
      type: "pointermove" | "pointerup" | "pointercancel",
      hear: (event: PointerEvent) => void,
    ) =>
      window.addEventListener(type, (event) => event.pointerId === down.pointerId && hear(event), listening);

    const grab = () => {
      clearTimeout(timer);
      press.hasDragged = true;
      press.drag = grip.start(from);
    };
    const timer = grip.byLongPress ? setTimeout(grab, holdTime) : undefined;
    const release = () => {
      clearTimeout(timer);
      listening.abort();
      press.drag?.end();
      press.drag = press.release = undefined;
    };
    press.release = release;

    listen("pointermove", (event) => {
      const at = pointOf(event);
      const distance = Math.hypot(at.x - from.x, at.y - from.y);
      if (!press.drag && grip.isAtHand && distance > grabDistance) grab();
      if (press.drag) press.drag.follow(at);
      else if (distance > slack) release();
    });
    listen("pointerup", release);
    listen("pointercancel", release);
  };

  return {
    onPointerDown,
    onClickCapture: (event: MouseEvent) => {
      const fromKeyboard = event.detail === 0;
      if (press.hasDragged && !fromKeyboard) event.stopPropagation();
    },
    // A phone's own answer to a long press.
    onContextMenu: (event: MouseEvent) => event.preventDefault(),
  };
};
