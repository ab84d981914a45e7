import { useLayoutEffect, useRef, type RefObject } from "react";

/** Elements that people act on, or that announce their changes by themselves. */
const apart =
  "a, button, input, select, textarea, summary, label, [tabindex], output, [role=status], [role=alert], [aria-live]";

/** The largest elements that contain none of those. */
const textsIn = (element: Element): Element[] => {
  if (element.matches(apart) || element.ariaHidden === "true") return [];
  return element.querySelector(apart) ? [...element.children].flatMap(textsIn) : [element];
};

/** Elements whose text isn't already in the label. */
const unsaid = (element: Element, said: readonly string[]): Element[] => {
  if (said.includes(element.textContent.trim()) || element.ariaHidden === "true") return [];
  if (element.matches("img, [aria-label]")) return [element];
  const isFrame = [...element.childNodes].every((node) => node instanceof Element);
  return isFrame ? [...element.children].flatMap((child) => unsaid(child, said)) : [element];
};

let named = 0;
const nameOf = (part: Element) => (part.id ||= `ks-said-${named++}`);

/**
 * The button behind a card reads out all of its text except the controls. The text itself is hidden from screen
 * readers, which would otherwise read it a second time, piece by piece.
 */
export const useOneNode = (
  button: RefObject<Element | null>,
  content: RefObject<Element | null>,
  label: string | undefined,
): void => {
  const hidden = useRef<readonly Element[]>([]);
  useLayoutEffect(() => {
    const [speaker, element] = [button.current, content.current];
    if (!speaker || !element) return undefined;
    const look = () => {
      for (const part of hidden.current) part.ariaHidden = null;
      const texts = (hidden.current = textsIn(element));
      const parts = label ? texts.flatMap((part) => unsaid(part, [label, ...label.split(", ")])) : texts;
      const ids = parts.map(nameOf).join(" ");
      if (label) speaker.setAttribute("aria-describedby", ids);
      else speaker.setAttribute("aria-labelledby", ids || element.id);
      for (const part of texts) part.ariaHidden = "true";
    };
    look();
    const changes = new MutationObserver(look);
    changes.observe(element, { childList: true, subtree: true });
    return () => changes.disconnect();
  }, [button, content, label]);
};
