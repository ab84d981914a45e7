import { useLayoutEffect, useRef, useState } from "react";
import { TileSight } from "../live/TileSight";

const sights = new WeakMap<Element, TileSight>();

const setInView = (box: Element, isInView: boolean) => {
  sights.get(box)?.setInView(isInView);
  box.toggleAttribute("data-out-of-view", !isInView);
};

const observer = new IntersectionObserver((entries) => {
  for (const { target, isIntersecting } of entries) setInView(target, isIntersecting);
});

/**
 * Tracks the visibility of a box with `content-visibility: auto`, and sets `data-out-of-view` and `data-hurried` on
 * it without React.
 */
export const useTileSight = () => {
  const ref = useRef<HTMLDivElement>(null);
  // oxlint-disable-next-line react/refs -- It is read when a reading comes.
  const [sight] = useState(() => new TileSight((is) => ref.current?.toggleAttribute("data-hurried", is)));

  useLayoutEffect(() => {
    const box = ref.current!;
    const follow = (event: Event) => {
      if (event.target !== box) return;
      const { skipped } = event as ContentVisibilityAutoStateChangeEvent;
      sight.setNear(!skipped);
      // Each box that is observed costs in every frame, so only the near ones are.
      observer[skipped ? "unobserve" : "observe"](box);
      if (skipped) setInView(box, false);
    };
    sights.set(box, sight);
    observer.observe(box);
    box.addEventListener("contentvisibilityautostatechange", follow);
    return () => {
      box.removeEventListener("contentvisibilityautostatechange", follow);
      observer.unobserve(box);
    };
  }, [sight]);
  return [ref, sight] as const;
};
