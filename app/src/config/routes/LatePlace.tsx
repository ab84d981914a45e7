import { use, useEffect } from "react";
import { UNSAFE_DataRouterStateContext as RouterState } from "react-router";

const longestWait = 5000;

/**
 * A page that has to load again is too short, at first, to stand where people left it. It goes there once it has
 * grown, unless they have begun to do something else.
 */
export const LatePlace = () => {
  const { location, restoreScrollPosition: top } = use(RouterState)!;
  return typeof top === "number" && <Awaited key={location.key} top={top} />;
};

const Awaited = ({ top }: { top: number }) => {
  useEffect(() => {
    if (scrollY > top - 1) return undefined;
    const ended = new AbortController();
    const end = () => ended.abort();
    const growth = new ResizeObserver(() => {
      if (document.documentElement.scrollHeight - innerHeight < top - 1) return;
      scrollTo({ top, behavior: "instant" });
      end();
    });
    growth.observe(document.body);
    const timer = setTimeout(end, longestWait);
    for (const sign of ["pointerdown", "wheel", "keydown"])
      addEventListener(sign, end, { signal: ended.signal, capture: true, passive: true });
    ended.signal.addEventListener("abort", () => {
      growth.disconnect();
      clearTimeout(timer);
    });
    return end;
  }, [top]);
  return null;
};
