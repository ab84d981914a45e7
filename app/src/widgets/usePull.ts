import { useEffect, useEffectEvent, useState, type RefObject } from "react";
import { tick } from "@/platform/haptics";
import { scrollerOf, scrollEventsOf } from "./scroller";

/** The indicator follows the finger at half its speed, and slows down further on. */
const farthest = 96;
const enough = 64;
const pullOf = (way: number) => farthest * (1 - Math.exp(-Math.max(0, way) / (2 * farthest)));

/**
 * Follows a finger that pulls `area` down from its top. --pull on `mark` is the distance, set without rendering
 * anything. True while the refresh after a long enough pull is running.
 */
export const usePull = (
  area: RefObject<HTMLElement | null>,
  mark: RefObject<HTMLElement | null>,
  onRefresh: () => Promise<unknown>,
): boolean => {
  const [refreshing, setRefreshing] = useState(false);
  const refresh = useEffectEvent(async () => {
    setRefreshing(true);
    // The content itself reports the failure.
    await onRefresh().catch(() => undefined);
    setRefreshing(false);
  });

  useEffect(() => {
    const [content, indicator] = [area.current!, mark.current!];
    const scroller = scrollerOf(content);
    const listening = new AbortController();
    const passive = { passive: true, signal: listening.signal };
    let start: PointerEvent | undefined;
    let pull = 0;

    const showPull = (next: number) => {
      if (pull < enough && next >= enough) tick();
      pull = next;
      indicator.style.setProperty("--pull", `${pull}`);
      indicator.toggleAttribute("data-pulled", pull > 0);
    };
    const isStart = (event: PointerEvent) => start?.pointerId === event.pointerId;
    const down = (event: PointerEvent) => {
      if (event.pointerType === "mouse" || !event.isPrimary || scroller.scrollTop > 0) return;
      if (!indicator.hasAttribute("data-turning")) start = event;
    };
    const move = (event: PointerEvent) => {
      if (!start || !isStart(event)) return;
      const [way, aside] = [event.clientY - start.clientY, Math.abs(event.clientX - start.clientX)];
      if (pull === 0 && Math.max(way, aside) < 8) return;
      if (pull === 0 && way < aside) start = undefined;
      else showPull(pullOf(way));
    };
    const end = (event: PointerEvent) => {
      if (!isStart(event)) return;
      start = undefined;
      if (event.type === "pointerup" && pull >= enough) void refresh();
      showPull(0);
    };
    const followTop = () => content.toggleAttribute("data-down", scroller.scrollTop > 0);

    followTop();
    scrollEventsOf(scroller).addEventListener("scroll", followTop, passive);
    content.addEventListener("pointerdown", down, passive);
    // On the window, because the touched element may be removed before the finger is lifted.
    window.addEventListener("pointermove", move, passive);
    window.addEventListener("pointerup", end, passive);
    window.addEventListener("pointercancel", end, passive);
    return () => listening.abort();
  }, [area, mark]);

  return refreshing;
};
