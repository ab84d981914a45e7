import { useCallback, useState } from "react";

const whenSeen = new WeakMap<Element, () => void>();

/** One for all, because each observer costs time in every frame. */
const observer = new IntersectionObserver((entries) => {
  for (const { target, isIntersecting } of entries) {
    if (!isIntersecting) continue;
    observer.unobserve(target);
    whenSeen.get(target)?.();
  }
});

/** Whether the element that gets the ref has come into view yet. What nobody scrolls to needn't be loaded. */
export const useWasSeen = () => {
  const [wasSeen, setSeen] = useState(false);
  const ref = useCallback((element: Element) => {
    whenSeen.set(element, () => setSeen(true));
    observer.observe(element);
    return () => observer.unobserve(element);
  }, []);
  return [wasSeen, ref as (element: Element | null) => () => void] as const;
};
