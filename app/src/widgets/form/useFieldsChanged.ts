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
 * doesn't count, nor what only loaded under their eyes.
 */
export const useFieldsChanged = () => {
  const ref = useRef<HTMLDivElement>(null);
  const before = useRef<string>(undefined);
  const isUsed = useRef(false);
  const notice = () => {
    if (ref.current) before.current ??= stateOf(ref.current);
  };
  const noteUse = () => void (isUsed.current = true);
  return {
    fields: {
      ref,
      onPointerDownCapture: notice,
      onKeyDownCapture: notice,
      onFocusCapture: notice,
      onInputCapture: noteUse,
      onClickCapture: ({ target }: { target: EventTarget }) => {
        if (target instanceof Element && target.closest("button, [role=option]")) noteUse();
      },
    },
    isChanged: () => isUsed.current && ref.current !== null && before.current !== stateOf(ref.current),
  };
};
