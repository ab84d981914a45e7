import { useEffect, useEffectEvent, useRef, type ChangeEvent } from "react";

/** Up to so many pixels it is a tap. */
const slack = 10;

/**
 * For a slider in a page that scrolls: the engine moves the thumb as soon as a finger touches the track, and says
 * "change" even when it then scrolled instead. Here a finger sets nothing until it slides along, or leaves as a tap.
 */
export const useSliding = (onChange: (value: number) => void, onCommit?: (value: number) => void) => {
  const ref = useRef<HTMLInputElement>(null);
  /** A finger that has come and neither slid nor left. */
  const resting = useRef<{ x: number; y: number; wanted?: number }>(undefined);
  const tell = useEffectEvent(onChange);
  const commit = useEffectEvent(() => onCommit?.(ref.current!.valueAsNumber));

  useEffect(() => {
    const element = ref.current!;
    const stop = new AbortController();
    let isMeant = true;
    const settle = (counts: boolean) => {
      const wanted = resting.current?.wanted;
      resting.current = undefined;
      isMeant = counts;
      if (counts && wanted !== undefined) tell(wanted);
    };
    let isStray = false;
    const listeners = {
      pointerdown({ pointerType, clientX: x, clientY: y, defaultPrevented }: PointerEvent) {
        isMeant = true;
        isStray = defaultPrevented;
        resting.current = pointerType === "touch" ? { x, y } : undefined;
      },
      pointermove({ clientX, clientY }: PointerEvent) {
        const from = resting.current;
        if (!from) return;
        const along = Math.abs(clientX - from.x);
        if (along > Math.abs(clientY - from.y) && (!isStray || along > slack)) settle(true);
      },
      pointerup({ clientY }: PointerEvent) {
        // Up or down, where the page has nothing to scroll.
        if (resting.current) settle(!isStray && Math.abs(clientY - resting.current.y) <= slack);
      },
      pointercancel: () => settle(false),
      // React's own onChange is called at every step, the engine's event at the end.
      change: () => isMeant && commit(),
    };
    for (const [type, listener] of Object.entries(listeners))
      element.addEventListener(type, listener as EventListener, { signal: stop.signal });
    return () => stop.abort();
  }, []);

  return {
    ref,
    onChange({ target: { valueAsNumber } }: ChangeEvent<HTMLInputElement>) {
      if (resting.current) resting.current.wanted = valueAsNumber;
      else onChange(valueAsNumber);
    },
  };
};
