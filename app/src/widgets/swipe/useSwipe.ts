import { useEffect, useEffectEvent, useRef, useState, type PointerEvent, type RefObject } from "react";
import { clamp } from "@/utils/round";

type Side = "start" | "end";

/** How much of the row an action takes. The styles have the same figure. */
const share = 0.34;
/** A drag begins after so many pixels; less is a tap. */
const slop = 8;
/** Pixels in a millisecond from which the direction counts, however short the way. */
const flick = 0.4;

interface Drag {
  readonly x: number;
  readonly y: number;
  /** The card's position at the start of the touch. */
  readonly from: number;
  /** The distance in pixels to open it fully; negative in right-to-left languages. */
  readonly way: number;
  last?: { x: number; at: number; speed: number };
}

/**
 * Lets a row follow the finger. Its `--open` runs from -1, with the end revealed, to 1, with the start revealed. It is
 * set on the element, so that a drag doesn't render anything.
 */
export const useSwipe = (row: RefObject<HTMLElement | null>, offered: Record<Side, boolean>) => {
  const [side, setSide] = useState<Side>();
  const open = useRef(0);
  const drag = useRef<Drag>(undefined);

  const moveTo = (to: number) => {
    open.current = to;
    row.current?.style.setProperty("--open", String(to));
    if (to !== 0) setSide(to > 0 ? "start" : "end");
  };
  const settle = (to: number) => {
    const element = row.current;
    drag.current = undefined;
    element?.removeAttribute("data-dragging");
    moveTo(to);
    // The action stays until the card has covered it.
    const gliding = element?.getAnimations().map(({ finished }) => finished) ?? [];
    void Promise.allSettled(gliding).then(() => open.current === 0 && setSide(undefined));
  };

  const close = () => settle(0);
  const shut = useEffectEvent(close);
  const isOffered = side && offered[side];
  useEffect(() => {
    if (isOffered === undefined) return undefined;
    // oxlint-disable-next-line react/set-state-in-effect -- The card is moved outside React, and must glide back.
    if (!isOffered) shut();
    const stop = new AbortController();
    const listening = { capture: true, passive: true, signal: stop.signal };
    const elsewhere = ({ target }: Event) => !row.current?.contains(target as Node) && shut();
    document.addEventListener("scroll", elsewhere, listening);
    document.addEventListener("pointerdown", elsewhere, listening);
    return () => stop.abort();
  }, [isOffered, row]);

  const onPointerDown = ({ currentTarget, target, clientX, clientY, button, pointerId }: PointerEvent) => {
    if (button !== 0 || (!offered.start && !offered.end)) return;
    if ((target as Element).closest("[data-swipe-action]")) return;
    const way = currentTarget.clientWidth * share * (currentTarget.matches(":dir(rtl)") ? -1 : 1);
    drag.current = { x: clientX, y: clientY, from: open.current, way };
    // A tap on an open card closes it, and presses nothing on it.
    if (open.current !== 0) currentTarget.setPointerCapture(pointerId);
  };

  const onPointerMove = ({
    currentTarget,
    clientX,
    clientY,
    timeStamp,
    pointerId,
    buttons,
  }: PointerEvent) => {
    const now = drag.current;
    if (!now || buttons === 0) return;
    const across = clientX - now.x;
    if (!now.last) {
      if (Math.abs(across) < Math.max(slop, Math.abs(clientY - now.y))) return;
      currentTarget.setPointerCapture(pointerId);
      currentTarget.setAttribute("data-dragging", "");
    }
    const speed = now.last ? (clientX - now.last.x) / Math.max(1, timeStamp - now.last.at) : 0;
    now.last = { x: clientX, at: timeStamp, speed };
    moveTo(clamp(now.from + across / now.way, offered.end ? -1 : 0, offered.start ? 1 : 0));
  };

  const onPointerUp = ({ timeStamp }: PointerEvent) => {
    if (!drag.current) return;
    const { last, way } = drag.current;
    if (!last) return close();
    const toward = Math.sign(open.current);
    // A finger that rested before it left has no speed.
    const outward = timeStamp - last.at > 100 ? 0 : last.speed * Math.sign(way) * toward;
    const stays = Math.abs(outward) > flick ? outward > 0 : Math.abs(open.current) > 0.5;
    settle(stays ? toward : 0);
  };

  return { side, close, handlers: { onPointerDown, onPointerMove, onPointerUp, onPointerCancel: close } };
};
