import { useRef } from "react";

const stateOf = (fields: Element) => {
  const inputs = [...fields.querySelectorAll<HTMLInputElement>("input, textarea, select")];
  const choices = [...fields.querySelectorAll("[aria-pressed]")];
  return [
    fields.textContent,
    ...inputs.map(({ value, checked }) => `${value} ${checked}`),
    ...choices.map((choice) => choice.ariaPressed),
  ].join("\n");
};

/**
 * Tells whether people have typed or chosen something that they'd lose, whatever the fields are. What they took back
 * doesn't count, nor what has been loaded before they came.
 */
export const useFieldsChanged = () => {
  const ref = useRef<HTMLDivElement>(null);
  const before = useRef<string>(undefined);
  const notice = () => {
    if (ref.current) before.current ??= stateOf(ref.current);
  };
  return {
    fields: { ref, onPointerDownCapture: notice, onKeyDownCapture: notice, onFocusCapture: notice },
    isChanged: () =>
      ref.current !== null && before.current !== undefined && before.current !== stateOf(ref.current),
  };
};
