import { passedSince } from "@/utils/passedSince";
import { pause } from "../waiting";
import { ClaimApi } from "./ClaimApi";

interface Patience {
  /** In milliseconds, as the next. */
  readonly claimEvery: number;
  readonly claimFor: number;
}

/** The device needs a while to reach the platform, and the phone to get back to its usual network. */
export const claimPatiently = async (
  claim: () => Promise<unknown>,
  { claimEvery, claimFor }: Patience,
  signal: AbortSignal,
): Promise<void> => {
  const begun = Date.now();
  for (;;) {
    signal.throwIfAborted();
    try {
      await claim();
      return;
    } catch (error) {
      if (ClaimApi.isFinal(error) || ClaimApi.isSignedOut(error) || passedSince(begun) >= claimFor)
        throw error;
    }
    await pause(claimEvery, signal);
  }
};
