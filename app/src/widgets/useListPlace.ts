import { use, useEffectEvent, useLayoutEffect, useMemo, useState, type RefObject } from "react";
import type { VirtualizerHandle } from "virtua";
import { ServicesContext } from "@/core/context/services";
import { keepNewest } from "@/utils/keepNewest";
import { visitNow } from "@/utils/pageStack";
import { perStay } from "@/utils/services/account/perStay";
import { scrollerOf, scrollEventsOf } from "./scroller";

interface Place {
  readonly length: number;
  /** Row heights, as far as they were measured. */
  readonly cache: VirtualizerHandle["cache"];
  readonly top: number;
}

const placesOf = perStay(() => new Map<string, Place>());
const placesKept = 20;

/**
 * Where a list stands in what scrolls it: `startMargin` is the height of what comes before the list. With a
 * `place`, people who come back find the list as they left it.
 */
export const useListPlace = (
  list: Element | null,
  handle: RefObject<Pick<VirtualizerHandle, "cache"> | null>,
  length: number,
  place: string | undefined,
) => {
  const [visit] = useState(visitNow);
  const name = place === undefined ? undefined : `${visit} ${place}`;
  // A list without a place needs no app around it.
  const services = name === undefined ? undefined : use(ServicesContext);
  // What the account's lists keep as they leave goes with it.
  const [places] = useState(() => services && placesOf(services));
  const scroller = useMemo(() => list && scrollerOf(list), [list]);
  const [startMargin, setStartMargin] = useState(0);
  const [kept] = useState(() => {
    const left = name === undefined ? undefined : places?.get(name);
    // A page that was on its way when people left has made the list longer since.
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
      // A row of chips that scrolls sideways is heard here too.
      if (event?.target instanceof Element && event.target !== scroller) return;
      scrollTop = scroller.scrollTop;
      if (scroller === document.documentElement) return;
      // What stands above the list may have grown.
      const above = list.getBoundingClientRect().top - scroller.getBoundingClientRect().top;
      setStartMargin(Math.round(above + scrollTop));
    };
    follow();
    // Captured, so that this comes before the list looks which rows to draw.
    const events = scrollEventsOf(scroller);
    events.addEventListener("scroll", follow, { capture: true, passive: true });
    return () => {
      events.removeEventListener("scroll", follow, { capture: true });
      // Not the scroller's own: what is above the list may be gone already.
      leave(scrollTop);
    };
  }, [list, scroller, kept]);

  return { scroller, startMargin, cache: kept?.cache };
};
