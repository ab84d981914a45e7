const controls = "a, button, input, select, textarea, summary, label, [tabindex]";

/** What a tap on this element presses. A label speaks for its field. */
export const controlOf = (target: Element): Element => {
  const control = target.closest(controls) ?? target;
  return control instanceof HTMLLabelElement ? (control.control ?? control) : control;
};

export const controlsIn = (element: Element): Element[] => [...element.querySelectorAll(controls)];

export const covers = (element: Element, x: number, y: number): boolean => {
  const { left, right, top, bottom } = element.getBoundingClientRect();
  return x >= left && x <= right && y >= top && y <= bottom;
};
