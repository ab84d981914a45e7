/*
 * Turns the siren on and off as a signal, with at most one timer pending to end it.
 */
import { held } from "../held";
import { constant, SECOND } from "../signals";
import { type Circuit, done, type Part, whole } from "./part";

/** Sounds for so many seconds, or with 0 until it is stopped. */
export function siren({ clock, since, changed }: Circuit): Part {
  const sounding = held(constant(0), since);
  let stopCounting: (() => void) | undefined;
  const set = (value: number) => {
    // Drops the earlier timer, which would otherwise cut a newer sounding short.
    stopCounting?.();
    sounding.set(value, clock.now());
    changed();
  };
  return {
    signals: { siren: sounding },
    commands: {
      setSiren({ on, duration_s }) {
        set(whole(on) ? 1 : 0);
        const seconds = whole(duration_s, 10);
        // Has to follow set, which cancels the pending timer.
        if (whole(on) && seconds > 0) stopCounting = clock.after(seconds * SECOND, () => set(0));
        return done;
      },
    },
  };
}
