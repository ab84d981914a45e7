import { use, useEffectEvent, useLayoutEffect, useMemo, useState, type RefObject } from "react";
import type { VirtualizerHandle } from "virtua";
import { ServicesContext } from "@/core/context/services";
import { keepNewest } from "@/utils/keepNewest";
import { visitNow } from "@/utils/pageStack";
import { perStay } from "@/utils/services/account/perStay";
import { scrollerOf, scrollEventsOf } from "./scroller";

interface Place {
  readonly length: number;
  /** Row heights that have been measured. */
  readonly cache: VirtualizerHandle["cache"];
  readonly top: number;
}

const placesOf = perStay(() => new Map<string, Place>());
const placesKept = 20;

/**
 * The position of a list in the element that scrolls: `startMargin` is the height of what comes before it. With a
 * `place`, people who return find the list as they left it.
 */
export const useListPlace = (
  list: Element | null,
  handle: RefObject<Pick<VirtualizerHandle, "cache"> | null>,
  length: number,
  place: string | undefined,
) => {
  const [visit] = useState(visitNow);
  const name = place === undefined ? undefined : `${visit} ${place}`;
  // A list without a place also works without the app's services.
  const services = name === undefined ? undefined : use(ServicesContext);
  // In state, because a list that closes after a sign-out must not write to the next user's places.
  const [places] = useState(() => services && placesOf(services));
  const scroller = useMemo(() => list && scrollerOf(list), [list]);
  const [startMargin, setStartMargin] = useState(0);
  const [kept] = useState(() => {
    const left = name === undefined ? undefined : places?.get(name);
    // If a page was still loading when people left, the list has grown since.
    return left && left.length <= length ? left : undefined;
  });
  const leave = useEffectEvent((top: number) => {
    if (places && name !== undefined && handle.current)
      keepNewest(places, name, { length, cache: handle.current.cache, top }, placesKept);
  });

  useLayoutEffect(() => {
    if (!list || !scroller) return undefined;
    if (kept) scroller.scrollTo({ top: kept.top, behavior: "instant" });
    let { scrollTop } = scroller;
    const follow = (event?: Event) => {
      // Scroll events of a row of chips arrive here, too.
      if (event?.target instanceof Element && event.target !== scroller) return;
      scrollTop = scroller.scrollTop;
      if (scroller === document.documentElement) return;
      // The content above the list may have grown.
      const above = list.getBoundingClientRect().top - scroller.getBoundingClientRect().top;
      setStartMargin(Math.round(above + scrollTop));
    };
    follow();
    // Captured, so that this runs before the list decides which rows to render.
    const events = scrollEventsOf(scroller);
    events.addEventListener("scroll", follow, { capture: true, passive: true });
    return () => {
      events.removeEventListener("scroll", follow, { capture: true });
      // Not the scroller's own value: the content above the list may already be gone.
      leave(scrollTop);
    };
  }, [list, scroller, kept]);

  return { scroller, startMargin, cache: kept?.cache };
};
