import type { OrvantaClient } from "@kestrin/client";

export interface OfStay {
  readonly client: Pick<OrvantaClient, "stay">;
}

/**
 * For whatever remembers something of an account: it is made when it is first asked for, once for each stay of a person in
 * a site, and goes with that.
 */
export const perStay = <Needs, Made>(make: (needs: Needs, stay: AbortSignal) => Made) => {
  const made = new WeakMap<AbortSignal, Made>();
  return (needs: Needs & OfStay): Made => {
    const { stay } = needs.client;
    const known = made.get(stay);
    if (known) return known;
    const next = make(needs, stay);
    made.set(stay, next);
    // Somebody may still hold the signal.
    stay.addEventListener("abort", () => made.delete(stay));
    return next;
  };
};
