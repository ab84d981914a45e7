import { held } from "../held";
import { constant, SECOND } from "../signals";
import { type Circuit, done, type Part, whole } from "./part";

/** Sounds for so many seconds, or until it is stopped. */
export function siren({ clock, since, changed }: Circuit): Part {
  const sounding = held(constant(0), since);
  let stopCounting: (() => void) | undefined;
  const set = (value: number) => {
    stopCounting?.();
    sounding.set(value, clock.now());
    changed();
  };
  return {
    signals: { siren: sounding },
    commands: {
      setSiren({ on, duration_s }) {
        set(whole(on) ? 1 : 0);
        if (whole(on)) stopCounting = clock.after(whole(duration_s, 10) * SECOND, () => set(0));
        return done;
      },
    },
  };
}
