import { pause } from "../waiting";
import { ClaimApi } from "./ClaimApi";

interface Patience {
  /** In milliseconds, as the next. */
  readonly claimEvery: number;
  readonly claimFor: number;
}

/** The device needs a while to reach the platform, and the phone to get back to its usual network. */
export const claimPatiently = async (
  claim: () => Promise<void>,
  { claimEvery, claimFor }: Patience,
  signal: AbortSignal,
): Promise<void> => {
  const end = performance.now() + claimFor;
  for (;;) {
    signal.throwIfAborted();
    try {
      return await claim();
    } catch (error) {
      // It was only moved to another network, or the reply to an earlier try got lost.
      if (ClaimApi.isAlreadyOurs(error)) return;
      if (ClaimApi.isFinal(error) || ClaimApi.isSignedOut(error) || performance.now() >= end) throw error;
    }
    await pause(claimEvery, signal);
  }
};
