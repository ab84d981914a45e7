const reachable = "button:not(:disabled), a[href], h1, h2, h3";

const isThere = (element: Element) =>
  !element.closest("[inert], [aria-hidden=true]") && element.checkVisibility({ visibilityProperty: true });

/** The element itself or the first in it that can have the focus. */
const firstIn = (place: Element | null): HTMLElement | null => {
  if (!place || !isThere(place)) return null;
  return place.matches(reachable) ? (place as HTMLElement) : place.querySelector<HTMLElement>(reachable);
};

/** Places that may remain after an element has gone, the nearest first. */
const around = (element: Element): Element[] => {
  const places = [];
  for (let at: Element | null = element; at && !at.matches("main, dialog, body"); at = at.parentElement) {
    const line = [...(at.parentElement?.children ?? [])];
    const place = line.indexOf(at);
    places.push(...line.slice(place + 1), ...line.slice(0, place).reverse());
  }
  return places;
};

/**
 * A button that disappears after its work takes the focus with it, and people who use a keyboard or a screen reader
 * would start again at the top. This moves the focus to the nearest element, or to the page's heading. A button or field
 * that only waits for its answer gets it back. Call it once.
 */
export const keepFocus = (): (() => void) => {
  const onLeave = ({ target, relatedTarget }: FocusEvent) => {
    if (relatedTarget || !document.hasFocus() || !(target instanceof HTMLElement)) return;
    const places = around(target);
    const isLost = () => document.activeElement === document.body;
    const settle = () => {
      // Asked at each change of the page, so nothing here may lay it out.
      if (isLost() && target.isConnected && target.matches(":disabled:not([aria-hidden=true])")) return;
      changes.disconnect();
      const left = isThere(target)
        ? target
        : [...places, document.querySelector("h1")].map(firstIn).find(Boolean);
      if (isLost() && left) giveFocus(left);
    };
    const changes = new MutationObserver(settle);
    setTimeout(() => {
      // People have tapped beside it.
      if (isThere(target) && !target.matches(":disabled")) return;
      changes.observe(document.body, { subtree: true, childList: true, attributeFilter: ["disabled"] });
      settle();
    });
  };
  document.addEventListener("focusout", onLeave);
  return () => document.removeEventListener("focusout", onLeave);
};

let moved: { readonly to: Element | null; readonly at: number } | undefined;

/** Tell it each time that the focus has moved without people's doing. */
export const focusHasMoved = () => (moved = { to: document.activeElement, at: performance.now() });

/** Whether the focus has come there by itself within so many milliseconds. */
export const hasFocusSince = (control: Element, time: number) =>
  moved?.to === control && performance.now() - moved.at < time;

/** Also to an element that can only be read. */
export const giveFocus = (element: HTMLElement): void => {
  if (element.tabIndex < 0) element.tabIndex = -1;
  element.focus({ preventScroll: true });
  focusHasMoved();
};
