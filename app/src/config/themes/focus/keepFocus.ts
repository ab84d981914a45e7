const reachable = "button:not(:disabled), a[href], h1, h2, h3";

const isThere = (element: Element) =>
  !element.closest("[inert]") && element.checkVisibility({ visibilityProperty: true });

/** The element itself or the first in it that can have the focus. */
const firstIn = (place: Element | null): HTMLElement | null => {
  if (!place || !isThere(place)) return null;
  return place.matches(reachable) ? (place as HTMLElement) : place.querySelector<HTMLElement>(reachable);
};

/** What may be left when an element has gone, from the nearest on. */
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
 * A button that goes when it has done its work takes the focus with it, and people who use keys or listen would begin
 * again at the top. Here the focus goes to what stands nearest, or to the page's heading. Call it once.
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

/** Also to what is only read. */
export const giveFocus = (element: HTMLElement): void => {
  if (element.tabIndex < 0) element.tabIndex = -1;
  element.focus({ preventScroll: true });
};
