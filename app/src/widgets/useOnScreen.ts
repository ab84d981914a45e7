import { useEffect, useState } from "react";

/** Whether an element is in view, or within `margin` pixels of it. */
export function useOnScreen(element: Element | null, margin = 200) {
  const [onScreen, setOnScreen] = useState(false);
  useEffect(() => {
    if (!element) return;
    const watch = new IntersectionObserver((seen) => setOnScreen(seen.at(-1)!.isIntersecting), {
      rootMargin: `${margin}px`,
    });
    watch.observe(element);
    return () => watch.disconnect();
  }, [element, margin]);
  return onScreen;
}
