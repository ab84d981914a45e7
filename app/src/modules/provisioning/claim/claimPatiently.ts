import { passedSince } from "@/utils/passedSince";
import { pause } from "../waiting";
import { ClaimApi } from "./ClaimApi";

interface Patience {
  /** In milliseconds, as the next. */
  readonly claimEvery: number;
  readonly claimFor: number;
}

/** Retries, because the device needs a while to reach the platform, and the phone to return to its usual network. */
export const claimPatiently = async <Answer>(
  claim: () => Promise<Answer>,
  { claimEvery, claimFor }: Patience,
  signal: AbortSignal,
): Promise<Answer> => {
  const begun = Date.now();
  for (;;) {
    signal.throwIfAborted();
    // Measured before the try, so that a phone that slept through it has another.
    const isLate = passedSince(begun) >= claimFor;
    try {
      return await claim();
    } catch (error) {
      if (ClaimApi.isFinal(error) || ClaimApi.isSignedOut(error) || isLate) throw error;
    }
    await pause(claimEvery, signal);
  }
};
