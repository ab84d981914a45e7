import type { OrvantaClient } from "@kestrin/client";

export interface OfStay {
  readonly client: Pick<OrvantaClient, "stay">;
}

/**
 * For anything that remembers data of an account: it is created on first use, once for each stay, and dropped with
 * that.
 */
export const perStay = <Needs, Made>(make: (needs: Needs, stay: AbortSignal) => Made) => {
  const made = new WeakMap<AbortSignal, Made>();
  return (needs: Needs & OfStay): Made => {
    const { stay } = needs.client;
    const known = made.get(stay);
    if (known) return known;
    const next = make(needs, stay);
    made.set(stay, next);
    // Other code may still hold the signal.
    stay.addEventListener("abort", () => made.delete(stay));
    return next;
  };
};
