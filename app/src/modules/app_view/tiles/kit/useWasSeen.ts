import { useCallback, useState } from "react";

/** Whether the element that gets the ref has come into view yet. What nobody scrolls to needn't be loaded. */
export const useWasSeen = () => {
  const [wasSeen, setSeen] = useState(false);
  const ref = useCallback((element: Element) => {
    const observer = new IntersectionObserver((entries) => {
      if (!entries.some(({ isIntersecting }) => isIntersecting)) return;
      observer.disconnect();
      setSeen(true);
    });
    observer.observe(element);
    return () => observer.disconnect();
  }, []);
  return [wasSeen, ref as (element: Element | null) => () => void] as const;
};
