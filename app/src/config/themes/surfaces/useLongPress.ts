import { useRef, type MouseEvent, type PointerEvent } from "react";
import { knock, tick } from "@/platform/haptics";

const holdTime = 500;
const slack = 10;

/**
 * Tap and long press on one element. A right click and the context-menu key count as a long press too.
 * The click that ends a long press is not a tap.
 */
export const useLongPress = (onTap?: () => void, onLongPress?: () => void) => {
  const press = useRef({ timer: 0, x: 0, y: 0, held: false }).current;

  const hold = () => {
    clearTimeout(press.timer);
    if (press.held) return;
    press.held = true;
    knock();
    onLongPress?.();
  };

  const onClick = (event: MouseEvent) => {
    clearTimeout(press.timer);
    const fromKeyboard = event.detail === 0;
    if (!onTap || (press.held && !fromKeyboard)) return;
    tick();
    onTap();
  };
  if (!onLongPress) return { onClick };

  return {
    onClick,
    onPointerDown: (event: PointerEvent) => {
      clearTimeout(press.timer);
      Object.assign(press, { x: event.clientX, y: event.clientY, held: false });
      if (event.button === 0) press.timer = window.setTimeout(hold, holdTime);
    },
    onPointerMove: (event: PointerEvent) => {
      if (Math.hypot(event.clientX - press.x, event.clientY - press.y) > slack) clearTimeout(press.timer);
    },
    onPointerUp: () => clearTimeout(press.timer),
    onPointerCancel: () => clearTimeout(press.timer),
    onPointerLeave: () => clearTimeout(press.timer),
    onContextMenu: (event: MouseEvent) => {
      event.preventDefault();
      hold();
    },
  };
};
