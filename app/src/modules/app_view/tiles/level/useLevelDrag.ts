import { useRef, type KeyboardEvent, type PointerEvent } from "react";
import { tick } from "@/platform/haptics";
import { clamp } from "@/utils/round";
import { shareOf, type Levels } from "../kit/levels";

interface Needs {
  levels: Levels;
  /** If it is undefined, a drag starts from the position of the finger. */
  value: number | undefined;
  onMove: (value: number) => void;
  /** Without a value when the drag was called off. */
  onEnd: (value?: number) => void;
}

/** Up to here a finger may still mean a long press, or to scroll. */
const slack = 10;

const forward = (element: Element) => (element.matches(":dir(rtl)") ? -1 : 1);

/** How much of the element's width lies before a point. */
const shareBefore = (x: number, element: Element) => {
  const { left, right, width } = element.getBoundingClientRect();
  return (forward(element) > 0 ? x - left : right - x) / width;
};

/** Moves a level by as much of its range as a pointer moves of the element's width, or by keys. It ends on release. */
export const useLevelDrag = ({ levels, value, onMove, onEnd }: Needs) => {
  const { min, max, step } = levels;
  const pointer = useRef<{ id: number; x: number }>(undefined);
  const moved = useRef<number>(undefined);

  const moveTo = (level: number) => {
    const before = moved.current ?? value ?? min;
    const now = clamp(level, min, max);
    if (Math.floor(10 * shareOf(levels, now)) !== Math.floor(10 * shareOf(levels, before))) tick();
    moved.current = now;
    onMove(now);
  };
  const end = (isMeant: boolean) => {
    const last = moved.current;
    pointer.current = moved.current = undefined;
    if (last !== undefined) onEnd(isMeant ? last : undefined);
  };

  return {
    onPointerDown({ button, isPrimary, pointerId, clientX, currentTarget }: PointerEvent) {
      if (button !== 0 || !isPrimary) return;
      pointer.current = { id: pointerId, x: clientX };
      currentTarget.setPointerCapture(pointerId);
    },
    onPointerMove({ pointerId, clientX, currentTarget, buttons }: PointerEvent) {
      const from = pointer.current;
      if (from?.id !== pointerId || buttons === 0) return;
      const pixels = clientX - from.x;
      if (moved.current === undefined && Math.abs(pixels) <= slack) return;
      from.x = clientX;
      const last = moved.current ?? value;
      const share =
        last === undefined
          ? shareBefore(clientX, currentTarget)
          : (forward(currentTarget) * pixels) / currentTarget.clientWidth;
      moveTo((last ?? min) + share * (max - min));
    },
    onPointerUp: ({ isPrimary }: PointerEvent) => isPrimary && end(true),
    onPointerCancel: () => end(false),
    onKeyDown(event: KeyboardEvent) {
      const right = forward(event.currentTarget);
      const nudges: Record<string, number> = {
        ArrowRight: right,
        ArrowLeft: -right,
        ArrowUp: 1,
        ArrowDown: -1,
        Home: -Infinity,
        End: Infinity,
      };
      const nudge = nudges[event.key];
      if (nudge === undefined) return;
      event.preventDefault();
      // Home and End lead to a level from anywhere.
      if (value === undefined && Number.isFinite(nudge)) return;
      const level = clamp((value ?? min) + nudge * Math.max(step, (max - min) / 20), min, max);
      if (level !== value) moveTo(level);
    },
    onKeyUp: () => !pointer.current && end(true),
    onBlur: () => end(false),
  };
};
