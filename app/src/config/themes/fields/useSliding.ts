import { useEffect, useEffectEvent, useRef, type ChangeEvent } from "react";

/** A movement of up to so many pixels is a tap. */
const slack = 10;

interface Finger {
  readonly x: number;
  readonly y: number;
  /** The slider's value at the start. */
  readonly from: number;
  /** The touch can't be a deliberate tap. */
  readonly isStray: boolean;
  /** Whether the touch changes the value. Unknown until it slides along, scrolls the page or ends. */
  sets?: boolean;
  wanted?: number;
}

/**
 * For a slider in a page that scrolls: the engine moves the thumb as soon as a finger touches the track, and fires
 * "change" even if the finger then scrolled. Here a touch changes nothing until it slides along the track, or ends as a
 * tap.
 */
export const useSliding = (onChange: (value: number) => void, onCommit?: (value: number) => void) => {
  const ref = useRef<HTMLInputElement>(null);
  const finger = useRef<Finger>(undefined);
  const tell = useEffectEvent(onChange);
  const commit = useEffectEvent(() => onCommit?.(ref.current!.valueAsNumber));

  useEffect(() => {
    const element = ref.current!;
    const stop = new AbortController();
    const decide = (sets: boolean) => {
      const now = finger.current;
      if (!now || now.sets === sets) return;
      if (now.sets) tell(now.from);
      else if (sets && now.wanted !== undefined) tell(now.wanted);
      now.sets = sets;
    };
    // The engine fires "change" right after this.
    const leave = () => setTimeout(() => (finger.current = undefined));
    const listeners = {
      pointerdown({ pointerType, clientX: x, clientY: y, defaultPrevented: isStray }: PointerEvent) {
        const from = element.valueAsNumber;
        finger.current = pointerType === "touch" ? { x, y, from, isStray } : undefined;
      },
      pointermove({ clientX, clientY }: PointerEvent) {
        if (!finger.current || finger.current.sets !== undefined) return;
        const { x, y, isStray } = finger.current;
        const along = Math.abs(clientX - x);
        if (along > Math.abs(clientY - y) && (!isStray || along > slack)) decide(true);
      },
      pointerup({ clientY }: PointerEvent) {
        // The finger may have moved up or down where the page can't scroll.
        if (finger.current?.sets === undefined)
          decide(!finger.current?.isStray && Math.abs(clientY - (finger.current?.y ?? clientY)) <= slack);
      },
      pointercancel: () => decide(false),
      touchend: leave,
      touchcancel: leave,
      // React's own onChange is called at every step, the engine's event at the end.
      change: () => finger.current?.sets !== false && commit(),
    };
    for (const [type, listener] of Object.entries(listeners))
      element.addEventListener(type, listener as EventListener, { signal: stop.signal });
    return () => stop.abort();
  }, []);

  return {
    ref,
    onChange({ target: { valueAsNumber } }: ChangeEvent<HTMLInputElement>) {
      if (!finger.current || finger.current.sets) onChange(valueAsNumber);
      else finger.current.wanted = valueAsNumber;
    },
  };
};
