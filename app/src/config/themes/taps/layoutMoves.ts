import { controlsIn, covers } from "./controls";

/** The engine's own account of what moved without being scrolled. */
interface LayoutShift extends PerformanceEntry {
  readonly sources: readonly {
    readonly node: Node | null;
    readonly previousRect: DOMRectReadOnly;
    readonly currentRect: DOMRectReadOnly;
  }[];
}

/** A bar stays where it is, whatever moves behind it. */
const isOver = (control: Element, page: Node) => {
  for (let at: Element | null = control; at && !at.contains(page); at = at.parentElement)
    if (/fixed|sticky/.test(getComputedStyle(at).position)) return true;
  return false;
};

/** Remembers for a moment what has moved on the page by itself. */
export const watchLayout = (remembered: number) => {
  let shifts: LayoutShift[] = [];
  const keep = (entries: PerformanceEntryList) => {
    const old = performance.now() - remembered;
    shifts = [...shifts, ...(entries as LayoutShift[])].filter(({ startTime }) => startTime > old);
  };
  const observer = new PerformanceObserver((list) => keep(list.getEntries()));
  observer.observe({ type: "layout-shift" });

  return {
    stop: () => observer.disconnect(),
    /** Whether another control lay here a moment ago, so that the finger may have aimed at that. */
    hasTaken(control: Element, x: number, y: number): boolean {
      keep(observer.takeRecords());
      return shifts.some(({ sources }) =>
        sources.some(({ node, previousRect: from, currentRect: to }) => {
          if (!(node instanceof Element) || to.width === 0 || isOver(control, node)) return false;
          // A list that keeps its place scrolls by as much, which the engine doesn't count. Rects end at the screen's
          // edge, so one unmoved edge is enough.
          const is = node.getBoundingClientRect();
          if (Math.abs(is.top - from.top) < 1 || Math.abs(is.bottom - from.bottom) < 1) return false;
          const lay = (one: Element) => covers(one, x + to.x - from.x, y + to.y - from.y);
          return !(node.contains(control) && lay(control)) && controlsIn(node).some(lay);
        }),
      );
    },
  };
};
