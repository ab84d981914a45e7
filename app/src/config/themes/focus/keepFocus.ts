const reachable = "button:not(:disabled), a[href], h1, h2, h3";

const isThere = (element: Element) =>
  !element.closest("[inert]") && element.checkVisibility({ visibilityProperty: true });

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
 * would start again at the top. This moves the focus to the nearest element, or to the page's heading. Call it once.
 */
export const keepFocus = (): (() => void) => {
  const onLeave = ({ target, relatedTarget }: FocusEvent) => {
    if (relatedTarget || !document.hasFocus() || !(target instanceof HTMLElement)) return;
    const places = around(target);
    setTimeout(() => {
      if (document.activeElement !== document.body || (isThere(target) && !target.matches(":disabled")))
        return;
      for (const place of [...places, document.querySelector("h1")]) {
        const nearest = firstIn(place);
        if (nearest) return giveFocus(nearest);
      }
    });
  };
  document.addEventListener("focusout", onLeave);
  return () => document.removeEventListener("focusout", onLeave);
};

/** Also to an element that can only be read. */
export const giveFocus = (element: HTMLElement): void => {
  if (element.tabIndex < 0) element.tabIndex = -1;
  element.focus({ preventScroll: true });
};
