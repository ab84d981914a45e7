import { useEffect, useRef, type MouseEvent } from "react";
import { KsMotion, showSnack } from "@/config/themes";
import { S } from "@/generated/S";
import { passedSince } from "@/utils/passedSince";

/** For so many milliseconds people still expect what they have tapped. */
const expected = 10_000;
const halfPulse = 500;

const nameOf = (control: HTMLElement) => control.ariaLabel ?? control.textContent;

/**
 * Controls are disabled until the design has come from the server, because the phone's copy may be older than the
 * wiring. Those that are tapped before (`isComing`) pulse, and are pressed once they work, unless something else has
 * taken their place.
 */
export const useEarlyTaps = (isComing: boolean) => {
  const tapped = useRef(new Map<HTMLElement, { name: string | null; at: number; pulse: Animation }>());
  useEffect(() => {
    const early = tapped.current;
    if (!isComing) {
      for (const [control, { name, at }] of early)
        if (passedSince(at) < expected && nameOf(control) === name) control.click();
      early.clear();
    }
    return () => early.forEach(({ pulse }) => pulse.cancel());
  }, [isComing]);

  return {
    onClickCapture({ target }: MouseEvent) {
      const control = (target as Element).closest<HTMLElement>("button[aria-disabled=true]");
      if (!isComing || !control || tapped.current.has(control)) return;
      const pulse = control.animate(
        { opacity: KsMotion.still() ? [0.5, 0.5] : [1, 0.4] },
        { duration: halfPulse, direction: "alternate", iterations: expected / halfPulse },
      );
      pulse.onfinish = () => {
        tapped.current.delete(control);
        showSnack(S.cmTimeout);
      };
      tapped.current.set(control, { name: nameOf(control), at: Date.now(), pulse });
    },
  };
};
