import { useEffect, useEffectEvent, useState, type PointerEvent as ReactPointerEvent } from "react";
import { knock, tick } from "@/platform/haptics";
import { scrollerOf } from "../scroller";

interface Grip {
  readonly row: HTMLElement;
  readonly from: number;
  readonly pointer: number;
  readonly y: number;
  /** The positions of the rows at the start of the drag. */
  readonly places: readonly DOMRect[];
  /** How far the others move to make room. */
  readonly room: number;
}

/** In pixels. A dragged row that is nearer to the edge than this scrolls the list. */
const edge = 72;

/** A row of a list that follows the finger. The list keeps its order until the row is let go. */
export function useRowDrag(onDrop: (from: number, to: number) => void) {
  const [grip, setGrip] = useState<Grip>();
  const [over, setOver] = useState(0);
  const drop = useEffectEvent(onDrop);

  useEffect(() => {
    if (!grip) return undefined;
    const { row, from, places } = grip;
    const own = places[from]!;
    const scroller = scrollerOf(row);
    const scrolledAtFirst = scroller.scrollTop;
    let { y } = grip;
    let to = from;
    let frame = 0;

    const follow = () => {
      const free = y - grip.y + scroller.scrollTop - scrolledAtFirst;
      const way = Math.min(places.at(-1)!.bottom - own.bottom, Math.max(places[0]!.top - own.top, free));
      row.style.setProperty("--way", `${way}px`);
      // A row moves aside once the dragged one has passed its middle.
      const now = places.filter(({ top, height }, index) =>
        index < from
          ? own.top + way >= top + height / 2
          : index > from && own.bottom + way > top + height / 2,
      ).length;
      if (now !== to) tick();
      to = now;
      setOver(now);
      return way === free;
    };
    const everyFrame = () => {
      if (follow() && y !== grip.y) scroller.scrollBy(0, pushAt(y, scroller));
      frame = requestAnimationFrame(everyFrame);
    };
    const hear = (event: PointerEvent) => {
      if (event.pointerId !== grip.pointer) return;
      if (event.type !== "pointercancel") y = event.clientY;
      if (event.type === "pointermove") return;
      follow();
      setGrip(undefined);
      if (event.type === "pointerup") drop(from, to);
    };

    everyFrame();
    const listening = new AbortController();
    for (const type of ["pointermove", "pointerup", "pointercancel"] as const)
      window.addEventListener(type, hear, { capture: true, signal: listening.signal });
    return () => {
      listening.abort();
      cancelAnimationFrame(frame);
      row.style.removeProperty("--way");
    };
  }, [grip]);

  const take = (event: ReactPointerEvent<HTMLElement>, from: number) => {
    const row = event.currentTarget.closest("li");
    if (!row || grip || event.button !== 0) return;
    event.currentTarget.setPointerCapture(event.pointerId);
    const places = [...row.parentElement!.children].map((other) => other.getBoundingClientRect());
    const gap = places[1] ? places[1].top - places[0]!.bottom : 0;
    knock();
    setOver(from);
    setGrip({
      row,
      from,
      places,
      pointer: event.pointerId,
      y: event.clientY,
      room: places[from]!.height + gap,
    });
  };

  const shiftOf = (index: number) => {
    if (!grip) return 0;
    if (index > grip.from && index <= over) return -grip.room;
    return index < grip.from && index >= over ? grip.room : 0;
  };
  return { held: grip?.from, shiftOf, take };
}

/** Pixels to scroll in this frame: the more, the nearer the edge. */
export const pushAt = (y: number, scroller: Element) => {
  const { top, bottom } =
    scroller === document.documentElement
      ? { top: 56, bottom: innerHeight }
      : scroller.getBoundingClientRect();
  return (Math.max(0, y - (bottom - edge)) - Math.max(0, top + edge - y)) / 5;
};
