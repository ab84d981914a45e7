import type { Signal, Value } from "./signals";

/** A signal with a fixed `value` from a moment on; without a value it changes naturally again. */
export function pinned(signal: Signal & { own?: Signal }, value: Value | undefined, from: number) {
  const own = signal.own ?? signal;
  return {
    own,
    at: (time: number) => (time < from ? signal.at(time) : (value ?? own.at(time))),
    get changes() {
      return [...(signal.changes ?? []), from].toSorted((a, b) => a - b);
    },
  };
}
