import { useLayoutEffect, type RefObject } from "react";

const controls = "a, button, input, select, textarea, summary, [tabindex]";

/**
 * The button behind a card is called by all that stands in it. Without a control among that, it would be read a second
 * time, piece by piece.
 */
export const useOneNode = (content: RefObject<HTMLElement | null>): void => {
  useLayoutEffect(() => {
    const element = content.current;
    if (!element) return undefined;
    const look = () => {
      if (element.querySelector(controls)) element.removeAttribute("aria-hidden");
      else element.setAttribute("aria-hidden", "true");
    };
    look();
    const changes = new MutationObserver(look);
    changes.observe(element, { childList: true, subtree: true });
    return () => changes.disconnect();
  }, [content]);
};
