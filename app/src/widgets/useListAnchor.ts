import { useEffectEvent, useLayoutEffect, useRef, type Key, type RefObject } from "react";
import type { VirtualizerHandle } from "virtua";

interface Anchoring<T> {
  readonly list: Element | null;
  /** Without it, nothing is anchored. */
  readonly scroller: Element | null;
  readonly handle: RefObject<Pick<VirtualizerHandle, "getItemOffset"> | null>;
  readonly keyAt: (items: readonly T[], index: number) => Key;
}

/** Keeps the row at the top of the screen in its place while rows above it are added or removed. */
export const useListAnchor = <T>(items: readonly T[], { list, scroller, handle, keyAt }: Anchoring<T>) => {
  const shown = useRef(items);

  const hold = useEffectEvent((before: readonly T[], now: readonly T[]) => {
    const rows = handle.current;
    if (!list || !scroller || !rows) return;
    const edge = scroller === document.documentElement ? 0 : scroller.getBoundingClientRect().top;
    const passed = () => edge - list.getBoundingClientRect().top;
    const top = passed();
    // People who see the start of the list want to see what is new there.
    if (top <= 0) return;
    const was = before.findIndex((_, index) => rows.getItemOffset(index) >= top);
    if (was < 0) return;
    const key = keyAt(before, was);
    const is = now.findIndex((_, index) => keyAt(now, index) === key);
    if (is < 0 || is === was) return;

    const belowEdge = rows.getItemOffset(was) - top;
    const putBack = () =>
      scroller.scrollBy({ top: rows.getItemOffset(is) - belowEdge - passed(), behavior: "instant" });
    putBack();
    // The list knows heights by position, but rows differ in height: so it scrolls again after measuring those that
    // moved.
    const measured = new ResizeObserver(() => {
      measured.disconnect();
      putBack();
    });
    measured.observe(list);
  });

  useLayoutEffect(() => {
    if (shown.current === items) return undefined;
    // Still before the paint. Measuring right here would add the layout to the drawing, as one long task.
    const frame = requestAnimationFrame(() => {
      hold(shown.current, items);
      shown.current = items;
    });
    return () => cancelAnimationFrame(frame);
  }, [items]);
};
