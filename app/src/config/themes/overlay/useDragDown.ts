import { useEffect, useEffectEvent, type RefObject } from "react";

/** A pull this far, as a share of the height, or this fast, in pixels per millisecond, closes the sheet. */
const far = 0.35;
const fast = 0.5;

/** Content that is scrolled, or handles the gesture itself, keeps it. */
const takesDrag = (target: Element, sheet: Element): boolean => {
  if (target.closest("input[type=range], textarea, [data-keeps-drag]")) return true;
  for (let at: Element | null = target; at && at !== sheet; at = at.parentElement)
    if (at.scrollTop > 0) return true;
  return false;
};

/**
 * Lets people pull a sheet down to close it: with a finger anywhere, with a mouse by its head. During the drag, --drag
 * is its distance.
 */
export function useDragDown(
  sheet: RefObject<HTMLElement | null>,
  active: boolean,
  onDropped: () => void,
): void {
  const dropped = useEffectEvent(onDropped);

  useEffect(() => {
    const element = sheet.current?.closest("dialog");
    if (!element || !active) return undefined;
    let start: PointerEvent | undefined;
    let last = { y: 0, time: 0, speed: 0 };
    let dragging = false;

    const end = () => {
      start = undefined;
      dragging = false;
      delete element.dataset["dragging"];
      element.style.removeProperty("--drag");
    };
    const down = (event: PointerEvent) => {
      const target = event.target as Element;
      if (!event.isPrimary || event.button !== 0 || target === element || takesDrag(target, element)) return;
      if (event.pointerType === "mouse" && !target.closest("[data-head]")) return;
      start = event;
      last = { y: event.clientY, time: event.timeStamp, speed: 0 };
    };
    const move = (event: PointerEvent) => {
      if (!start || event.pointerId !== start.pointerId) return;
      const way = event.clientY - start.clientY;
      if (!dragging) {
        const aside = Math.abs(event.clientX - start.clientX);
        if (Math.max(Math.abs(way), aside) < 6) return;
        if (way < aside) {
          end();
          return;
        }
        dragging = true;
        element.dataset["dragging"] = "";
        // Also keeps the click from the button under the finger.
        element.setPointerCapture(event.pointerId);
      }
      const time = Math.max(1, event.timeStamp - last.time);
      last = { y: event.clientY, time: event.timeStamp, speed: (event.clientY - last.y) / time };
      element.style.setProperty("--drag", `${Math.max(0, way)}px`);
    };
    const up = (event: PointerEvent) => {
      const way = dragging && start ? event.clientY - start.clientY : 0;
      end();
      if (way > element.offsetHeight * far || (way > 0 && last.speed > fast)) dropped();
    };
    // Without this the engine takes the finger for scrolling after the first few pixels.
    const hold = (event: TouchEvent) => {
      if (dragging && event.cancelable) event.preventDefault();
    };

    element.addEventListener("pointerdown", down);
    element.addEventListener("pointermove", move);
    element.addEventListener("pointerup", up);
    element.addEventListener("pointercancel", end);
    element.addEventListener("touchmove", hold, { passive: false });
    return () => {
      element.removeEventListener("pointerdown", down);
      element.removeEventListener("pointermove", move);
      element.removeEventListener("pointerup", up);
      element.removeEventListener("pointercancel", end);
      element.removeEventListener("touchmove", hold);
    };
  }, [sheet, active]);
}
