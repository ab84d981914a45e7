const controls = "a, button, input, select, textarea, summary, label, [tabindex], [data-saver]";

/** A second press on these undoes the first. */
export const toggles = "[role=switch], [type=checkbox], [aria-pressed]:not([data-holds]), [data-toggles]";

/** The control that a tap on this element presses: the page itself, if there is none. A label stands for its field. */
export const controlOf = (target: Element): Element => {
  const control = target.closest(controls) ?? document.documentElement;
  return control instanceof HTMLLabelElement ? (control.control ?? control) : control;
};

/** Those inside, and the element itself where it is one. */
export const controlsIn = (element: Element): Element[] => {
  const inside = [...element.querySelectorAll(controls)];
  return element.matches(controls) ? [element, ...inside] : inside;
};

export const covers = (element: Element, x: number, y: number): boolean => {
  const { left, right, top, bottom } = element.getBoundingClientRect();
  return x >= left && x <= right && y >= top && y <= bottom;
};
